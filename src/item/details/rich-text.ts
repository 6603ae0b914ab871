import { formatCdn } from '../../app/hub';
import { attribute, withPictures } from '../../base/html';

/**
 * Prepares the server's HTML: removes `<br>` tags and fits pictures to the window's width. Each picture
 * becomes tappable and carries its album index, counted from `first`.
 */
export function withAlbum(html: string, width: number, first = 0): { html: string; pictures: string[] } {
  const pictures: string[] = [];
  const content = withPictures(html.replaceAll('<br>', ''), (address) => {
    const picture = formatCdn(address, 2 * width);
    const number = first + pictures.push(picture) - 1;
    return `<div data-message="${number}"><img src="${attribute(picture)}"></div>`;
  });
  return { html: content, pictures };
}
