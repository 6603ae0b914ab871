/** Wraps rich text for a web view. `extraStyle` adds CSS declarations to its paragraphs. */
export const initialWebViewDom = (html: string, extraStyle = '') =>
  `<style>.item_detail_richtext p{margin:0;${extraStyle}}</style>` +
  `<div class="item_detail_richtext" style="text-align:justify;word-break:normal">${html}</div>`;

/** Escapes a text for use in a double-quoted attribute. */
export const attribute = (text: string) => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');
const plain = (text: string) => text.replaceAll('&quot;', '"').replaceAll('&amp;', '&');

/** Replaces each `<img>` in rich text with the HTML that `draw` returns for its URL. */
export const withPictures = (html: string, draw: (address: string) => string) =>
  html.replace(
    /<img\b[^>]*?\ssrc\s*=\s*(?:"([^"]*)"|'([^']*)')[^>]*>/gi,
    (_tag, double?: string, single?: string) => draw(plain(double ?? single ?? '')),
  );

/** Strips tags and whitespace. Unless `max` is 0, first truncates to `max` characters, counting the whitespace. */
export function getTextFromHtmlString(html?: string | null, max = 0): string {
  const text = (html ?? '').replace(/<[^<>]+>/g, '');
  return (max > 0 && text.length > max ? `${text.slice(0, max)}...` : text).replace(/\s/g, '');
}
