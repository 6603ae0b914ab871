import { formatCdn } from '../../base/pictures';

const pictureTag = /<img\b[^>]*?\ssrc\s*=\s*(?:"([^"]*)"|'([^']*)')[^>]*>/gi;
const plain = (text: string) => text.replaceAll('&quot;', '"').replaceAll('&amp;', '&');
const attribute = (text: string) => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');

/**
 * A server text for the page: without its line breaks between pictures, its pictures in the width of the window.
 * Each can be tapped and tells its place among all pictures, from `first` on.
 */
export function withPictures(html: string, width: number, first = 0): { html: string; pictures: string[] } {
  const pictures: string[] = [];
  const content = html
    .replaceAll('<br>', '')
    .replace(pictureTag, (_tag, double?: string, single?: string) => {
      const source = plain(double ?? single ?? '');
      const number = first + pictures.push(formatCdn(source, 2 * width)) - 1;
      return `<div data-message="${number}"><img src="${attribute(formatCdn(source, 2 * width))}"></div>`;
    });
  return { html: content, pictures };
}
