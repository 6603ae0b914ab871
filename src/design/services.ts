import { READ_TIMEOUT_MS } from '../app/http/agent';
import { api, apiRequest, required } from '../app/http/endpoints';
import type { PageQuery } from '../kit';
import type { ArticleQuery } from './endpoints';
import type { DesignPageData } from './records';

export interface DesignQuery {
  path: string;
  /** The shop whose page it is. */
  owner?: string;
  partKey?: string;
  /** Asks for the design that is being worked on. */
  isPreview?: boolean;
  /** What the page was opened with; the server prepares its data by it. */
  params?: object;
}

/** The page's record. With a copy's hashes the server leaves out what the copy has already. */
export async function getDesignData(query: DesignQuery, copy?: DesignPageData): Promise<DesignPageData> {
  const { path, owner, partKey = 'body', isPreview, params = {} } = query;
  // Not through `api`: in a layout, an empty slot keeps its place.
  const { body } = await apiRequest('POST /api/design/page/get-design-data', {
    query: {
      release: isPreview ? '0' : '1',
      path,
      ...(owner && { owner }),
      appType: 'mobile',
      parts: JSON.stringify([{ partKey }]),
    },
    headers: { 'design-data-hash': [copy?.pageHash, copy?.serviceHash, copy?.designHash].join() },
    body: params,
    // A read, though it is posted.
    timeoutMs: READ_TIMEOUT_MS,
  });
  return body ?? {};
}

export const searchArticles = (query: ArticleQuery) =>
  api('GET /api/misc/articles-center/paging-latest-article', { query });

export const getArticleDetail = (id: string) =>
  api('GET /api/misc/articles-center/article/query', { query: { id } }).then(required);

/** A page of a ranking: the thin records of the given items, in their order. */
export const getRankedItems = (type: number, page: number, ids: readonly string[]) =>
  api('GET /api/item/thinItemsWithExtraSimple', { query: { type, page, itemIds: ids.join() } });

/** The goods of a shop, page by page. */
export const searchShop = (query: PageQuery & { shopId: string | number }) =>
  api('GET /api/item/search', { query }).then((answer) => answer.entities);
