import { unzipSync } from 'fflate';

const XHTML = 'http://www.w3.org/1999/xhtml';
const mimeTypes: Record<string, string> = { svg: 'image/svg+xml', css: 'text/css' };
const NOTHING = 'data:,';
const TEXT_FILE = /\.(x?html?|xml|opf|ncx|css)$/i;
/** Guards against zip bombs. The limit applies to all text files together, and to each other file. */
const MAX_UNPACKED_BYTES = 32 * 1024 * 1024;

export const fileOf = (href: string) => href.split('#')[0]!;

/** Resolves `href` in the file `from` to a path in the archive, with its fragment. Empty for an external URL. */
export function resolve(href: string | null | undefined, from: string): string {
  if (!href) return '';
  try {
    const url = new URL(href, `https://book.invalid/${encodeURI(from)}`);
    return url.host === 'book.invalid' ? decodeURIComponent(url.pathname.slice(1) + url.hash) : '';
  } catch {
    return '';
  }
}

/** Many zip tools write UTF-8 names without setting the flag for it; such names arrive as Latin-1. */
function decodeName(name: string) {
  try {
    return decodeURIComponent(escape(name));
  } catch {
    return name;
  }
}

function decode(bytes: Uint8Array) {
  if (bytes[0] === 0xff || bytes[0] === 0xfe) {
    return new TextDecoder(bytes[0] === 0xff ? 'utf-16le' : 'utf-16be').decode(bytes);
  }
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    const head = new TextDecoder().decode(bytes.subarray(0, 500));
    const declared = /(?:encoding|charset)=["']?(gb\w+|big5|shift_jis|iso-8859-1|windows-1252)/i.exec(head);
    return new TextDecoder(declared?.[1] ?? 'utf-8').decode(bytes);
  }
}

/** Expands self-closing tags first: in HTML, `<title/>` would swallow the rest of the file. */
const parseAsHtml = (text: string) =>
  new DOMParser().parseFromString(
    text.replace(/<(?!br\b)([a-z][\w:]*)(\s[^<>]*)?\/>/gi, '<$1$2></$1>'),
    'text/html',
  );

export type Archive = ReturnType<typeof openArchive>;

/** Opens a book's archive. Text files are unpacked at once, pictures and fonts on demand. */
export function openArchive(zip: Uint8Array) {
  const names = new Map<string, string>();
  let textBytes = 0;
  const texts = unzipSync(zip, {
    filter({ name, size, originalSize }) {
      const isText = TEXT_FILE.test(name);
      if (isText) textBytes += Math.max(size, originalSize);
      if (textBytes > MAX_UNPACKED_BYTES) throw new Error('the book is too large');
      if (originalSize <= MAX_UNPACKED_BYTES) names.set(decodeName(name), name);
      return isText;
    },
  });
  const urls = new Map<string, string>();

  function bytes(path: string) {
    const name = names.get(path);
    if (!name) throw new Error(`the book has no ${path}`);
    const files = TEXT_FILE.test(name) ? texts : unzipSync(zip, { filter: (file) => file.name === name });
    return files[name] as Uint8Array<ArrayBuffer>;
  }
  const text = (path: string) => decode(bytes(path)).trimStart();

  /** Rewrites a style sheet's URLs to blob URLs. */
  const localCss = (css: string, from: string): string =>
    css.replace(
      /(@import\s*)["']([^"']+)["']|url\(\s*(?:"([^"]*)"|'([^']*)'|([^()\s]+))\s*\)/gi,
      (_, atImport = '', ...found: (string | undefined)[]) =>
        `${atImport}url("${urlOf(found.slice(0, 4).find(Boolean) ?? '', from)}")`,
    );

  function urlOf(href: string, from: string): string {
    if (href.startsWith('data:')) return href;
    const path = fileOf(resolve(href, from));
    if (!names.has(path)) return NOTHING;
    if (!urls.has(path)) {
      // A placeholder first, because style sheets may import each other in a cycle.
      urls.set(path, NOTHING);
      const type = mimeTypes[path.split('.').pop()!.toLowerCase()];
      const content = type === 'text/css' ? localCss(text(path), path) : bytes(path);
      urls.set(path, URL.createObjectURL(new Blob([content], { type })));
    }
    return urls.get(path)!;
  }

  return {
    has: (path: string) => names.has(path),
    urlOf,
    localCss,
    xml(path: string) {
      const source = text(path);
      const parsed = new DOMParser().parseFromString(source, 'application/xml');
      return parsed.querySelector('parsererror') ? parseAsHtml(source) : parsed;
    },
    /** Parses a page of the book. Real pages aren't always well-formed XHTML, and some are just a picture. */
    page(path: string) {
      if (/\.(svg|png|jpe?g|gif|webp)$/i.test(path)) {
        return parseAsHtml(`<img alt="" src="/${encodeURI(path)}">`);
      }
      const source = text(path);
      const parsed = new DOMParser().parseFromString(source, 'application/xhtml+xml');
      const isSound = parsed.body?.namespaceURI === XHTML && !parsed.querySelector('parsererror');
      return isSound ? parsed : parseAsHtml(source);
    },
    close: () => urls.forEach((url) => URL.revokeObjectURL(url)),
  };
}
