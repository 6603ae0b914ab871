import { api, required, withDevicePrices } from '../app/hub';
import { READ_TIMEOUT_MS } from '../app/http/answer';
import type { PageQuery } from '../kit';
import type { ArticleQuery } from './endpoints';
import type { DesignPageData } from './records';

export interface DesignQuery {
  path: string;
  /** The shop that owns the page. */
  owner?: string;
  partKey?: string;
  /** Requests the unpublished draft. */
  isPreview?: boolean;
  /** The page's route parameters, which the server uses to prepare its data. */
  params?: object;
}

/** Fetches a page's record. Given a cached copy's hashes, the server omits the unchanged parts. */
export async function getDesignData(query: DesignQuery, copy?: DesignPageData): Promise<DesignPageData> {
  const { path, owner, partKey = 'body', isPreview, params = {} } = query;
  const record = await api('POST /api/design/page/get-design-data', {
    reads: true,
    query: {
      release: isPreview ? '0' : '1',
      path,
      ...(owner && { owner }),
      appType: 'mobile',
      parts: JSON.stringify([{ partKey }]),
    },
    headers: { 'design-data-hash': [copy?.pageHash, copy?.serviceHash, copy?.designHash].join() },
    body: params,
    // A read, although it uses POST.
    timeoutMs: READ_TIMEOUT_MS,
    keepNullRowsIn: '_DATA_',
  });
  return record ?? {};
}

export const searchArticles = (query: ArticleQuery) =>
  api('GET /api/misc/articles-center/paging-latest-article', { query });

export const getArticleDetail = (id: string) =>
  api('GET /api/misc/articles-center/article/query', { query: { id } }).then(required);

/** A page of a ranking: the thin records of the given items, in their order. */
export const getRankedItems = (type: number, page: number, ids: readonly string[]) =>
  api('GET /api/item/thinItemsWithExtraSimple', {
    query: { type, page, itemIds: ids.join() },
    keepNullRowsIn: 'answer',
  });

/** The goods of a shop, page by page. */
export const searchShop = (query: PageQuery & { shopId: string | number }) =>
  api('GET /api/item/search', { query }).then(({ entities }) => withDevicePrices(entities));
