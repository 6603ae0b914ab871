/*
 * Adds the design feature's requests to the app-wide `Endpoints` interface by declaration merging,
 * so each key ties a method and path to its query and answer types. Nothing here runs.
 */
import type { PageQuery } from '../kit';
import type { Article, ArticleList, DesignPageData, RankedItem } from './records';

export interface ArticleQuery extends PageQuery {
  /** The text to search for in articles. */
  content?: string;
  /** Joined by commas. */
  categoryIds?: string;
}

declare module '../app/http/endpoints' {
  interface Endpoints {
    'POST /api/design/page/get-design-data': {
      reads: true;
      query: { release: '0' | '1'; path: string; owner?: string; appType: 'mobile'; parts: string };
      body: object;
      answer: DesignPageData | null;
    };
    'GET /api/misc/articles-center/paging-latest-article': { query: ArticleQuery; answer: ArticleList };
    'GET /api/misc/articles-center/article/query': { query: { id: string }; answer: Article };
    'GET /api/item/thinItemsWithExtraSimple': {
      /**
       * Entries of the answer can be null, so a caller has to check each one before reading its
       * fields.
       */
      query: { type: number; page: number; itemIds: string };
      answer: (RankedItem | null)[];
    };
  }
}
