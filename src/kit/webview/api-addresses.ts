import { isApiAddress } from '../../base/api-address';

// Phones have no HTML parser outside their web view, so this works on the text. Every tag is written anew and every
// other "<" is escaped: a browser can then find no tag or value but those that were examined here.

const TOKEN =
  /<!--[\s\S]*?(?:-->|$)|<[!?][^>]*>?|<(style|script)(?![\w:.-])([^>]*)>?([\s\S]*?)(?:<\/\1[^>]*>|$)|<(\/?[a-z][\w:.-]*)((?:=\s*"[^"]*"|=\s*'[^']*'|[^>])*)>?|</gi;
const ATTRIBUTE = /([^\s/=]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|(\S*)))?/g;

const character = (code: number) => String.fromCodePoint(code > 0 && code <= 0x10ffff ? code : 0xfffd);
const entities: Record<string, string> = { amp: '&', quot: '"', apos: "'", lt: '<', gt: '>', nbsp: '\u00A0' };

/** Other named entities stay as they are, and `escaped` makes plain text of them. */
const decoded = (value: string) =>
  value.replace(/&#(x[\da-f]+|\d+);?|&(amp|quot|apos|lt|gt|nbsp);/gi, (_, code?: string, name = '') =>
    code ? character(Number(`0${code}`)) : entities[name.toLowerCase()]!,
  );
const escaped = (value: string) => value.replace(/[&"<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const cssDecoded = (css: string) =>
  css.replace(/\\(?:([\da-f]{1,6})(?:\r\n|[ \t\n\r\f])?|[\n\r\f]|([\s\S]))/gi, (_, hex?: string, sign = '') =>
    hex ? character(parseInt(hex, 16)) : sign,
  );

/** Whether an API address begins at one of the places. Where it ends makes no difference to the rule. */
const hasApiAddress = (text: string, places: RegExp) =>
  [...text.matchAll(places)].some(({ index, 0: before }) => isApiAddress(text.slice(index + before.length)));

/** `url()` and strings, which `image-set()` takes as addresses. */
const callsApiInCss = (css: string) => hasApiAddress(cssDecoded(css), /url\(|["']/gi);

/** Any attribute may be an address, a list of them (`srcset`) or CSS (`style`, `mask`). */
const callsApi = (name: string, value: string) =>
  isApiAddress(value) || (/srcset$/i.test(name) && hasApiAddress(value, /[,\s]+/g)) || callsApiInCss(value);

function attributesOf(text: string) {
  const kept = [...text.matchAll(ATTRIBUTE)].map(([, name = '', double, single, bare]) => {
    const value = decoded(double ?? single ?? bare ?? '');
    // `srcdoc` is a whole page of its own.
    const isSafe = /^(?!srcdoc$)[\w:.-]+$/i.test(name) && !callsApi(name, value);
    return isSafe ? ` ${name}="${escaped(value)}"` : '';
  });
  return kept.join('') + (text.endsWith('/') ? '/' : '');
}

function styleSheetOf(text: string) {
  const css = text.replaceAll('<!--', '').replaceAll('<', '\\3c ');
  // What an import names can't be examined. Inside a drawing, a sheet's entities are decoded.
  const isHidden = /@import/i.test(cssDecoded(css)) || /&(#|\w+;)/.test(css);
  return isHidden || callsApiInCss(css) ? '' : css;
}

/** HTML from the server, without the attributes and style sheets that would load something from the shop's API. */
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
