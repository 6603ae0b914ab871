/** A rich text as a web view shows it; `extraStyle` adds declarations to its paragraphs. */
export const initialWebViewDom = (html: string, extraStyle = '') =>
  `<style>.item_detail_richtext p{margin:0;${extraStyle}}</style>` +
  `<div class="item_detail_richtext" style="text-align:justify;word-break:normal">${html}</div>`;

/** A text as an attribute's value. */
export const attribute = (text: string) => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');
const plain = (text: string) => text.replaceAll('&quot;', '"').replaceAll('&amp;', '&');

/** A rich text with each picture drawn as its own address tells. */
export const withPictures = (html: string, draw: (address: string) => string) =>
  html.replace(
    /<img\b[^>]*?\ssrc\s*=\s*(?:"([^"]*)"|'([^']*)')[^>]*>/gi,
    (_tag, double?: string, single?: string) => draw(plain(double ?? single ?? '')),
  );

/** A fragment without its tags and blanks, cut after `max` characters (blanks count) unless `max` is 0. */
export function getTextFromHtmlString(html?: string | null, max = 0): string {
  const text = (html ?? '').replace(/<[^<>]+>/g, '');
  return (max > 0 && text.length > max ? `${text.slice(0, max)}...` : text).replace(/\s/g, '');
}
