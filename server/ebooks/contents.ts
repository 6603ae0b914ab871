/*
 * Derives an ebook's chapters and its table of contents from the catalogue item. `chaptersOf`
 * gives the flat list of files, `headingsOf` nests it by volume, and `directoryOf` numbers the
 * nested headings for the item page. All of it is computed from the item on each call, so file
 * names and trial marks agree wherever they are used.
 */
import type { DirectoryEntry } from '../../src/item/records';
import type { Item } from '../catalogue';

/** One file of the EPUB. The chapters of a volume are consecutive. */
export interface Chapter {
  file: string;
  title: string;
  volume?: string;
  isInTrial: boolean;
}

const TRIAL_CHAPTERS = 2;
const titles = '迟来的秋天 渡口 半个月亮 夜雨 山路 家书 早市 朝西的窗'.split(' ');
const numerals = '一二三四五六七八九十';

/** Ebooks that are edge cases, by name. Those with special prices are in `catalogue/showcase.ts`. */
export const LONG_BOOK = '战争与和平';
const WITHOUT_TRIAL = '茶花女';

function outlineOf({ name, contents }: Item): Pick<Chapter, 'title' | 'volume'>[] {
  const numbered = titles.map((title, index) => ({ title: `第${numerals[index]}章 ${title}` }));
  if (name === LONG_BOOK) {
    // Ten volumes of the same eight titles make 80 chapters. File numbers run on across volumes,
    // so the second volume starts at `chapter-9.xhtml`.
    return [...numerals].flatMap((number) =>
      numbered.map(({ title }) => ({ title, volume: `第${number}卷` })),
    );
  }
  return contents.length > 0 ? contents.map((title) => ({ title })) : numbered;
}

export const hasTrial = (item: Item) => item.name !== WITHOUT_TRIAL;

export const chaptersOf = (item: Item): Chapter[] =>
  outlineOf(item).map((chapter, index) => ({
    ...chapter,
    file: `chapter-${index + 1}.xhtml`,
    isInTrial: hasTrial(item) && index < TRIAL_CHAPTERS,
  }));

export interface Heading {
  title: string;
  href: string;
  isInTrial: boolean;
  below: Heading[];
}

/** The table of contents, used by both the EPUB file and the item page. */
export function headingsOf(item: Item): Heading[] {
  const headings: Heading[] = [];
  for (const { file, title, volume, isInTrial } of chaptersOf(item)) {
    // A volume opens when its title differs from the last heading's, which works only while its
    // chapters are consecutive. It takes the link and trial mark of its first chapter.
    if (volume && headings.at(-1)?.title !== volume) {
      headings.push({ title: volume, href: file, isInTrial, below: [] });
    }
    const list = volume ? headings.at(-1)!.below : headings;
    // A volume and its first chapter share a file; `#chapter` leads past the volume title to the
    // chapter's own heading.
    list.push({ title, href: volume ? `${file}#chapter` : file, isInTrial, below: [] });
  }
  return headings;
}

export function directoryOf(item: Item): DirectoryEntry[] {
  // Shared by all levels and raised before the children are numbered: volume one is 1, its
  // chapters are 2 to 9, and volume two is 10.
  let count = 0;
  const entries = (headings: Heading[], level: number): DirectoryEntry[] =>
    headings.map(({ title, isInTrial, below }) => ({
      seqIndex: ++count,
      title,
      level,
      include: isInTrial,
      ...(below.length > 0 && { items: entries(below, level + 1) }),
    }));
  return entries(headingsOf(item), 0);
}
