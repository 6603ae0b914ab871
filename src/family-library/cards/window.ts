// Card mode holds a window of one or two adjacent pages. Books are addressed by their index in the whole
// library.
import { rowsOf } from '../../base/arrays';
import { BOOK_LIST_PAGE_SIZE, type FavoriteBook, type PageType } from '../records';
import { getBookList } from '../services';

/** The adjacent page is loaded when the current book is within this many books of it. */
const BOOK_LIST_PAGE_EDGE_SIZE = 3;

export interface BookWindow {
  total: number;
  loadedPages: readonly number[];
  /** The rows of each loaded page. */
  pages: readonly (readonly (FavoriteBook | null | undefined)[])[];
}

const pageOf = (index: number) => Math.floor(index / BOOK_LIST_PAGE_SIZE) + 1;

export const holds = ({ total, loadedPages }: BookWindow, index: number) =>
  index < total && loadedPages.includes(pageOf(index));

export const bookAt = ({ loadedPages, pages }: BookWindow, index: number) =>
  pages[loadedPages.indexOf(pageOf(index))]?.[index % BOOK_LIST_PAGE_SIZE];

export const booksIn = ({ pages }: BookWindow) => rowsOf(pages.flat());

/** The pages to load to show that book, or undefined if the current window is enough. */
export function pageNoNeeds({ total, loadedPages }: BookWindow, index: number) {
  const first = pageOf(Math.max(index - BOOK_LIST_PAGE_EDGE_SIZE, 0));
  const last = pageOf(Math.min(index + BOOK_LIST_PAGE_EDGE_SIZE, total - 1));
  const needed = first === last ? [first] : [first, last];
  return needed.every((page) => loadedPages.includes(page)) ? undefined : needed;
}

export async function loadWindow(pageType: PageType, loadedPages: readonly number[]): Promise<BookWindow> {
  const answers = await Promise.all(
    loadedPages.map((pageNo) => getBookList({ ...pageType, pageNo, pageSize: BOOK_LIST_PAGE_SIZE })),
  );
  const pages = answers.map(({ data }) => data ?? []);
  const seen = (loadedPages[0]! - 1) * BOOK_LIST_PAGE_SIZE + pages.flat().length;
  // A page beyond the library's end may come without a count, which reads as 0.
  return { total: Math.max(...answers.map(({ total }) => total ?? seen)), loadedPages, pages };
}
