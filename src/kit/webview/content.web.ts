import type { DOMPurify } from 'dompurify';
import { theme } from '../theme';
import { withoutApiAddresses } from './api-addresses';
import { fitCss, posterQuery } from './page';

const css = `
:host{display:block;font:16px/1.6 -apple-system,BlinkMacSystemFont,"Segoe UI",Roboto,Helvetica,Arial,sans-serif;color:${theme.color_text_base};overflow-wrap:anywhere}
img{display:block;width:100%;height:auto}
img:not([data-seen]){min-height:160px;background:${theme.fill_grey}}
[data-message],[data-link]{cursor:pointer}
a[data-link]{text-decoration:underline}
a{color:${theme.color_link}}
${fitCss}`;

/**
 * Moves each link's URL to `data-link`, so that the browser can't follow it, whether in SVG, an image map,
 * MathML or by a middle click. Links open only through `tapMessage`.
 */
function disarmLinks(content: DocumentFragment) {
  for (const element of content.querySelectorAll('*')) {
    const address = element.getAttribute('href') ?? element.getAttribute('xlink:href');
    // SVG elements other than `<a>` use `href` for an image or a pattern, so they keep it.
    if (address === null || (element instanceof SVGElement && element.localName !== 'a')) continue;
    element.removeAttribute('href');
    element.removeAttribute('xlink:href');
    element.setAttribute('data-link', address);
    element.setAttribute('role', 'link');
    element.setAttribute('tabindex', '0');
  }
}

function fullAddress(address: string) {
  try {
    return new URL(address, document.baseURI).href;
  } catch {
    return address;
  }
}

/** Sanitises HTML from the server and makes its images load lazily. */
export function contentOf(html: string, purifier: DOMPurify) {
  const clean = purifier.sanitize(withoutApiAddresses(html), {
    RETURN_DOM_FRAGMENT: true,
    // Keeps a `<style>` at the start of the HTML, which would otherwise be dropped.
    FORCE_BODY: true,
    FORBID_TAGS: ['form', 'input', 'button', 'select', 'textarea'],
    // A popover renders in the top layer, where it can't be clipped.
    FORBID_ATTR: ['popover'],
  });
  const content = clean ?? document.createDocumentFragment();
  disarmLinks(content);
  for (const image of content.querySelectorAll('img')) {
    const later = image.dataset['src'];
    image.loading = 'lazy';
    image.alt ||= '';
    if (later) image.src = later;
  }
  for (const video of content.querySelectorAll('video')) {
    video.controls = true;
    if (video.src) video.poster = video.src + posterQuery;
  }
  for (const table of content.querySelectorAll('table')) {
    if (table.parentElement?.closest('table')) continue;
    const box = document.createElement('div');
    box.dataset['wide'] = '';
    // For the arrow keys.
    box.tabIndex = 0;
    table.replaceWith(box);
    box.append(table);
  }
  for (const marked of content.querySelectorAll<HTMLElement>('[data-message]')) {
    marked.tabIndex = 0;
    marked.role = 'button';
    marked.ariaLabel ||= marked.querySelector('img')?.alt || '查看大图';
  }
  const sheet = document.createElement('style');
  sheet.textContent = css;
  content.prepend(sheet);
  return content;
}

/** The message for a tap on a link or on an element with `data-message`. */
export function tapMessage(event: Event): { link?: string; data: string } | undefined {
  const target = event.composedPath()[0] as Element;
  const attrLink = target.closest('[data-link]')?.getAttribute('data-link');
  if (attrLink) {
    const link = fullAddress(attrLink);
    return { link, data: JSON.stringify({ type: 'interceptLink', link, attrLink }) };
  }
  const data = target.closest('[data-message]')?.getAttribute('data-message');
  return data ? { data } : undefined;
}
