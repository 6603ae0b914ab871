import { isApiAddress } from '../../base/api-address';

// Phones have no HTML parser outside the web view, so this works on the text. Every tag is rewritten and every other
// "<" is escaped, so that a browser can only find the tags and values that were checked here.

const TOKEN =
  /<!--[\s\S]*?(?:-->|$)|<[!?][^>]*>?|<(style|script)(?![\w:.-])([^>]*)>?([\s\S]*?)(?:<\/\1[^>]*>|$)|<(\/?[a-z][\w:.-]*)((?:=\s*"[^"]*"|=\s*'[^']*'|[^>])*)>?|</gi;
const ATTRIBUTE = /([^\s/=]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|(\S*)))?/g;

const character = (code: number) => String.fromCodePoint(code > 0 && code <= 0x10ffff ? code : 0xfffd);
const entities: Record<string, string> = { amp: '&', quot: '"', apos: "'", lt: '<', gt: '>', nbsp: '\u00A0' };

/** Decodes numeric and common named entities. Any others are left, and `escaped` then turns them into plain text. */
const decoded = (value: string) =>
  value.replace(/&#(x[\da-f]+|\d+);?|&(amp|quot|apos|lt|gt|nbsp);/gi, (_, code?: string, name = '') =>
    code ? character(Number(`0${code}`)) : entities[name.toLowerCase()]!,
  );
const escaped = (value: string) => value.replace(/[&"<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const cssDecoded = (css: string) =>
  css.replace(/\\(?:([\da-f]{1,6})(?:\r\n|[ \t\n\r\f])?|[\n\r\f]|([\s\S]))/gi, (_, hex?: string, sign = '') =>
    hex ? character(parseInt(hex, 16)) : sign,
  );

/** Whether an API URL starts after any match of `places`. The URL's end doesn't matter for the check. */
const hasApiAddress = (text: string, places: RegExp) =>
  [...text.matchAll(places)].some(({ index, 0: before }) => isApiAddress(text.slice(index + before.length)));

/** Checks `url()` and quoted strings, since `image-set()` takes strings as URLs. */
const callsApiInCss = (css: string) => hasApiAddress(cssDecoded(css), /url\(|["']/gi);

/** Any attribute may hold a URL, a list of URLs (`srcset`) or CSS (`style`, `mask`). */
const callsApi = (name: string, value: string) =>
  isApiAddress(value) || (/srcset$/i.test(name) && hasApiAddress(value, /[,\s]+/g)) || callsApiInCss(value);

function attributesOf(text: string) {
  const kept = [...text.matchAll(ATTRIBUTE)].map(([, name = '', double, single, bare]) => {
    const value = decoded(double ?? single ?? bare ?? '');
    // `srcdoc` is always dropped, because it holds a whole document.
    const isSafe = /^(?!srcdoc$)[\w:.-]+$/i.test(name) && !callsApi(name, value);
    return isSafe ? ` ${name}="${escaped(value)}"` : '';
  });
  return kept.join('') + (text.endsWith('/') ? '/' : '');
}

function styleSheetOf(text: string) {
  const css = text.replaceAll('<!--', '').replaceAll('<', '\\3c ');
  // Drops a sheet that could hide a URL: in an `@import`, or in entities, which are decoded inside SVG.
  const isHidden = /@import/i.test(cssDecoded(css)) || /&(#|\w+;)/.test(css);
  return isHidden || callsApiInCss(css) ? '' : css;
}

/** Removes from server HTML the attributes and style sheets that would load something from the shop's API. */
export const withoutApiAddresses = (html: string, { keepScripts = false } = {}) =>
  html.replace(
    TOKEN,
    (token, block?: string, blockAttributes = '', content = '', tag?: string, rest = '') => {
      if (tag) return `<${tag}${attributesOf(rest)}>`;
      if (block?.toLowerCase() === 'style')
        return `<style${attributesOf(blockAttributes)}>${styleSheetOf(content)}</style>`;
      if (block && keepScripts && !callsApiInCss(content))
        return `<script${attributesOf(blockAttributes)}>${content}</script>`;
      if (token === '<') return '&lt;';
      return /^<!doctype html>$/i.test(token) ? token : '';
    },
  );
