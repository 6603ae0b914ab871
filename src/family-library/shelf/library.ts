import { linkTo } from '../../app/hub';
import { BOOK_STATUS, FL_PAGE_TYPE, type FavoriteBook, type PageType } from '../records';

/** The library that a page shows. */
export interface Library {
  pageType: PageType;
  sharerNickName?: string;
}

/** The props of both grid and card mode. */
export interface ModeProps {
  library: Library;
  onToggleMode(): void;
}

export const isOwn = ({ pageType }: Library) => pageType.type === FL_PAGE_TYPE.curUser;

export const bookLink = (library: Library, { id }: FavoriteBook) =>
  isOwn(library)
    ? linkTo('FamilyLibraryDetail', { id })
    : linkTo('FamilyLibraryDetailShare', { id, sharerNickName: library.sharerNickName });

const reviewWords: Record<string, string> = {
  [BOOK_STATUS.notReviewed]: '待审核',
  [BOOK_STATUS.reject]: '未通过',
};

/** The accessible name of a book's cell or card. */
export const bookLabel = ({ bookName, author, status }: FavoriteBook) =>
  [bookName, author, status && reviewWords[status]].filter(Boolean).join('，');
