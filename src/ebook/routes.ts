import { inApp } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const ebookRoutes = defineRoutes({
  EbookItemDetailMore: { path: 'item-detail-more/:itemId' },
  EbookCatalog: { path: 'ebook-catalog/:itemId' },
  EbookRelationList: { path: 'ebook-relation-list', params: { itemId: 'id!', type: 'text' } },
  EbookItemReadingEnd: { path: 'ebook-reading-end/:itemId' },
  UserBooks: { path: 'ebook-user-books' },
  // `inApp`: a link must not open a book, since it could name another user's.
  EPubReader: { swipeBack: false, params: { bookInfo: inApp<{ combinedKey: string }>() } },
  Wallet: { login: true, params: { backafterrecharge: 'flag' } },
  RechargeRecords: { login: true },
  ExpenseRecords: { login: true },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof ebookRoutes> {}
}
