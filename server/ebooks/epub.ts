/// <reference types="vite/types/importMeta.d.ts" />
import { strToU8, zipSync } from 'fflate';
import { stableRandom, type Item } from '../catalogue';
import { escaped } from '../core/html';
import { chaptersOf, headingsOf, LONG_BOOK, type Chapter, type Heading } from './contents';

/**
 * Vite puts the text of `paragraphs.txt` into the module as a string, so no file is read at run
 * time.
 */
const [source = ''] = Object.values(
  import.meta.glob<string>('./paragraphs.txt', { query: '?raw', import: 'default', eager: true }),
);
/**
 * Each line is one paragraph. Trimming first keeps a final line break from adding an empty one.
 */
const paragraphs = source.trim().split('\n');

const XML = '<?xml version="1.0" encoding="UTF-8"?>';
/**
 * `full-path` tells a reader where the package file is, so it must match the `OEBPS/content.opf`
 * key in `epubOf`.
 */
const container = `${XML}
<container version="1.0" xmlns="urn:oasis:names:tc:opendocument:xmlns:container">
<rootfiles><rootfile full-path="OEBPS/content.opf" media-type="application/oebps-package+xml"/></rootfiles>
</container>`;
const styles = `h1, h2 { margin: 1.2em 0 0.6em; font-size: 1.3em; line-height: 1.5; text-align: center }
p { margin: 0 0 0.5em; text-indent: 2em; text-align: justify }
.ornament { margin-bottom: 1.2em; text-indent: 0; text-align: center }`;
const ornament = `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="12" fill="#B08D57">
<path d="M0 5.5h36v1H0zM60 5.5h36v1H60zM48 0l6 6-6 6-6-6z"/></svg>`;

/**
 * Only the title is escaped here. `body` goes in as markup, so callers must escape the text they
 * put in it.
 */
const xhtml = (title: string, body: string) => `${XML}
<!DOCTYPE html>
<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops" lang="zh-CN">
<head><title>${escaped(title)}</title><link rel="stylesheet" href="style.css"/></head>
<body>${body}</body>
</html>`;

/**
 * Fills a chapter with paragraphs chosen by item id, file name and title, so the same chapter gets
 * the same text on every call.
 */
function chapterPage(item: Item, chapter: Chapter, previous: Chapter | undefined, edition: number) {
  const { file, title, volume } = chapter;
  const first = Math.floor(stableRandom(item.id, file) * paragraphs.length);
  // The step is coprime to the number of paragraphs, so all are used before one repeats.
  const step = [3, 7, 9, 11][Math.floor(stableRandom(item.id, title) * 4)]!;
  // Walks the paragraphs in equal steps and wraps at the end. With 100 paragraphs, a start of 95
  // and a step of 7, the indexes are 95, 2, 9 and so on.
  const text = Array.from(
    { length: item.name === LONG_BOOK ? 90 : 14 },
    (_, index) => `<p>${paragraphs[(first + index * step) % paragraphs.length]}</p>`,
  );
  // The volume title appears only where the volume changes, and the revision note only in the
  // first chapter, which has no previous one. The `chapter` id is the target of the links that
  // `headingsOf` makes.
  const body = [
    volume && volume !== previous?.volume ? `<h1>${volume}</h1>` : '',
    `<h2 id="chapter">${escaped(title)}</h2>`,
    '<p class="ornament"><img src="ornament.svg" alt=""/></p>',
    edition > 1 && !previous ? '<p>本书已修订，改正了上一版中的几处错字。</p>' : '',
    ...text,
  ];
  return xhtml(title, body.join('\n'));
}

/**
 * Calls itself for the headings below each entry. No headings gives no list at all, since an empty
 * `<ol>` isn't valid in a navigation file.
 */
const navList = (headings: Heading[]): string =>
  headings.length === 0
    ? ''
    : `<ol>${headings
        .map(({ href, title, below }) => `<li><a href="${href}">${escaped(title)}</a>${navList(below)}</li>`)
        .join('')}</ol>`;

/**
 * Lists each chapter twice: the manifest declares the file and the spine sets the reading order.
 * The modified time must have no fraction of a second, so `T08:00:00.000Z` becomes `T08:00:00Z`.
 */
const packageFile = (item: Item, chapters: Chapter[]) => `${XML}
<package xmlns="http://www.idpf.org/2007/opf" version="3.0" unique-identifier="id">
<metadata xmlns:dc="http://purl.org/dc/elements/1.1/">
<dc:identifier id="id">urn:isbn:${item.code}</dc:identifier>
<dc:title>${escaped(item.name)}</dc:title>
<dc:creator>${escaped(item.author)}</dc:creator>
<dc:language>zh-CN</dc:language>
<meta property="dcterms:modified">${new Date(item.publishedAt).toISOString().replace('.000', '')}</meta>
</metadata>
<manifest>
<item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
<item id="style" href="style.css" media-type="text/css"/>
<item id="ornament" href="ornament.svg" media-type="image/svg+xml"/>
${chapters.map(({ file }) => `<item id="${file}" href="${file}" media-type="application/xhtml+xml"/>`).join('\n')}
</manifest>
<spine>${chapters.map(({ file }) => `<itemref idref="${file}"/>`).join('')}</spine>
</package>`;

/** Always gives the same bytes, so that a download can be resumed. A trial omits the later chapters' files. */
export function epubOf(item: Item, { isWhole, edition }: { isWhole: boolean; edition: number }): Buffer {
  const chapters = chaptersOf(item);
  // The order of the keys is the order in the archive. EPUB wants `mimetype` first and
  // uncompressed, so it must stay on top.
  const files: Record<string, string> = {
    mimetype: 'application/epub+zip',
    'META-INF/container.xml': container,
    'OEBPS/content.opf': packageFile(item, chapters),
    'OEBPS/nav.xhtml': xhtml('目录', `<nav epub:type="toc">${navList(headingsOf(item))}</nav>`),
    'OEBPS/style.css': styles,
    'OEBPS/ornament.svg': ornament,
  };
  for (const [index, chapter] of chapters.entries()) {
    // Stopping at the first chapter outside the trial is enough, because trial chapters come at
    // the start of the book.
    if (!isWhole && !chapter.isInTrial) break;
    files[`OEBPS/${chapter.file}`] = chapterPage(item, chapter, chapters[index - 1], edition);
  }
  // Keeps the order of `files`. The archive's `mtime` comes from the item, because the current
  // time would change the bytes with each build.
  const entries = Object.entries(files).map(([path, text]) => [path, strToU8(text)]);
  // Not compressed: the repeated paragraphs would make the file unrealistically small.
  return Buffer.from(zipSync(Object.fromEntries(entries), { level: 0, mtime: item.publishedAt }));
}
