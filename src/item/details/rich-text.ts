import { attribute, withPictures } from '../../base/html';
import { formatCdn } from '../../base/pictures';

/**
 * A server text for the page: without its line breaks between pictures, its pictures in the width of the window.
 * Each can be tapped and tells its place among all pictures, from `first` on.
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
