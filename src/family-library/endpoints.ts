/*
 * Adds the library's requests to the typed endpoint table, under keys of method and path. It holds
 * only types, so it has no effect at run time; the calls in `services.ts` get their query, body
 * and answer types from it.
 */
import type { PageAnswer, PageQuery } from '../kit';
import type { BookToSave, FavoriteBook, FlCheck, NewByItem, PageType } from './records';

/**
 * Own and shared lists have the same shape; both the answer and its page may be null.
 */
interface BookList {
  query: PageQuery & PageType;
  answer: { pagingVO?: PageAnswer<FavoriteBook> | null } | null;
}
type Saved = { id?: number; desc?: string } | null;

declare module '../app/http/endpoints' {
  interface Endpoints {
    'GET /api/quiran/web/ugc/favoritebook/list': BookList;
    'GET /api/quiran/web/ugc/favoritebook/list-share': BookList;
    'GET /api/quiran/web/ugc/favoritebook/detail': {
      query: { favoriteBookId: string };
      answer: FavoriteBook | null;
    };
    'GET /api/quiran/web/ugc/favoritebook/determine': {
      /**
       * Several ids joined by commas, as in "12,15".
       */
      query: { itemIds: string };
      answer: readonly FlCheck[] | null;
    };
    'POST /api/quiran/web/ugc/favoritebook/create-by-item': { body: NewByItem };
    'POST /api/quiran/web/ugc/favoritebook/create-by-manual': { body: BookToSave; answer: Saved };
    'POST /api/quiran/web/ugc/favoritebook/edit': { body: BookToSave & { id: number }; answer: Saved };
    'POST /api/quiran/web/ugc/favoritebook/delete': { body: { id: number } };
  }
}
