import type { CatalogEntry, ReadPosition } from '../../src/platform/contracts';
import { fileOf, openArchive } from './archive';
import { readPackage, textOf } from './package';
import { cutPoints, excerpt, localize, readRuns, removeActiveContent } from './text';

/** The unit of layout: a file, or a piece of a long one. Positions in the book are character offsets. */
export interface Part {
  start: number;
  length: number;
  /** Absent if the file isn't in the trial. */
  content?(): Element;
}

/** A catalogue entry with its text range, from its anchor to the next entry's. */
interface Chapter extends CatalogEntry {
  anchor: number;
  start: number;
  length: number;
}

export type Book = ReturnType<typeof openBook>;

export function openBook(zip: Uint8Array) {
  const archive = openArchive(zip);
  const { bookName, files, contents } = readPackage(archive);

  const pages = new Map(
    files.filter(archive.has).map((path) => {
      const page = archive.page(path);
      removeActiveContent(page);
      return [path, { page, ...readRuns(page.body) }];
    }),
  );
  if (pages.size === 0) throw new Error('the book has no text');
  // Files missing from a trial get the average length, so that progress is relative to the whole book.
  const averageLength = Math.ceil(
    [...pages.values()].reduce((sum, { length }) => sum + length, 1) / pages.size,
  );

  const parts: Part[] = [];
  const fileStarts = new Map<string, number>();
  let total = 0;
  for (const path of files) {
    const file = pages.get(path);
    const length = file ? Math.max(file.length, 1) : averageLength;
    const cuts = cutPoints(file?.runs ?? []);
    for (const [index, { node, start }] of cuts.entries()) {
      const next = cuts[index + 1];
      parts.push({
        start: total + start,
        length: (next?.start ?? length) - start,
        content: file && (() => localize(excerpt(file.page, node, next?.node), path, archive)),
      });
    }
    fileStarts.set(path, total);
    total += length;
  }

  const headings = () =>
    [...pages].map(([href, { page }]) => {
      const title = textOf(page.querySelector('h1, h2, h3')) || page.title || bookName;
      return { href, title, level: 1 };
    });
  const chapters = (contents.length > 0 ? contents : headings()).map((entry): Chapter => {
    const path = fileOf(entry.href);
    const file = pages.get(path);
    const inFile = Math.min(
      file?.anchors.get(entry.href.slice(path.length + 1)) ?? 0,
      (file?.length || 1) - 1,
    );
    const anchor = (fileStarts.get(path) ?? total) + inFile;
    return { ...entry, readAble: !!file, anchor, start: anchor, length: 0 };
  });
  const sorted = chapters.toSorted((a, b) => a.anchor - b.anchor);
  // The cover and the title page count as part of the first chapter.
  sorted[0]!.start = 0;
  for (const [index, chapter] of sorted.entries()) {
    chapter.length = (sorted[index + 1]?.start ?? total) - chapter.start;
  }
  const inOrder = sorted.filter(({ length }) => length > 0);
  const chapterAt = (offset: number) => inOrder.findLast(({ start }) => start <= offset)!;
  const chapterOf = (href: string) =>
    chapters.findLast((chapter) => chapter.href === href) ??
    chapters.find((chapter) => fileOf(chapter.href) === fileOf(href));

  return {
    bookName,
    catalog: chapters.map(({ href, title, level, readAble }) => ({ href, title, level, readAble })),
    weights: chapters.map(({ length }) => length),
    complete: pages.size === files.length && chapters.every(({ readAble }) => readAble),
    parts,
    chapterAt,
    /** The offset of a chapter's heading. */
    anchorOf: (href: string) => chapterOf(href)?.anchor,
    /** The chapter after or before the one at this offset. */
    neighbour: (offset: number, step: 1 | -1) => inOrder[inOrder.indexOf(chapterAt(offset)) + step],
    offsetOf(href: string, fraction: number) {
      const chapter = chapterOf(href);
      if (!chapter?.readAble) return undefined;
      const inChapter = Math.min(Math.round(fraction * chapter.length), chapter.length - 1);
      return chapter.start + Math.max(inChapter || 0, 0);
    },
    positionAt(offset: number): ReadPosition {
      const { href, start, length } = chapterAt(offset);
      return { href, chapterProgress: (offset - start) / length, progress: offset / total };
    },
    close: archive.close,
  };
}
