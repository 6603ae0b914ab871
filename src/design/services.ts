import { agent } from '../app/http/agent';
import type { PageAnswer, PageQuery } from '../kit';
import type { SearchItem } from '../search/list/records';
import { takeEarlyDesign } from './page/early';
import type { Article, ArticleList, DesignPageData, RankedItem } from './records';

export interface DesignQuery {
  path: string;
  /** The shop whose page it is. */
  owner?: string;
  /** Asks for the design that is being worked on. */
  isPreview?: boolean;
  /** What the page was opened with; the server prepares its data by it. */
  params?: object;
}

/** The page's record. With a copy's hashes the server leaves out what the copy has already. */
export async function getDesignData(query: DesignQuery, copy?: DesignPageData): Promise<DesignPageData> {
  const { path, owner, isPreview, params = {} } = query;
  const early = copy ? undefined : await takeEarlyDesign(query);
  if (early) return early;
  const { body } = await agent
    .post<DesignPageData | null>('/api/design/page/get-design-data')
    .query({
      release: isPreview ? '0' : '1',
      path,
      ...(owner && { owner }),
      appType: 'mobile',
      parts: JSON.stringify([{ partKey: 'body' }]),
    })
    .set('design-data-hash', [copy?.pageHash, copy?.serviceHash, copy?.designHash].join())
    .send(params);
  return body ?? {};
}

interface ArticleQuery extends PageQuery {
  /** What an article must hold. */
  content?: string;
  /** Joined by commas. */
  categoryIds?: string;
}
export const searchArticles = (query: ArticleQuery) =>
  agent
    .get<ArticleList>('/api/misc/articles-center/paging-latest-article')
    .query(query)
    .then((answer) => answer.body);

export const getArticleDetail = (id: string) =>
  agent
    .get<Article>('/api/misc/articles-center/article/query')
    .query({ id })
    .then((answer) => answer.body);

/** A page of a ranking: the thin records of the given items, in their order. */
export const getRankedItems = (type: number, page: number, ids: readonly string[]) =>
  agent
    .get<RankedItem[]>('/api/item/thinItemsWithExtraSimple')
    .query({ type, page, itemIds: ids.join() })
    .then((answer) => answer.body);

/** The goods of a shop, page by page. */
export const searchShop = (query: PageQuery & { shopId: string | number }) =>
  agent
    .get<{ entities: PageAnswer<SearchItem> }>('/api/item/search')
    .query(query)
    .then((answer) => answer.body.entities);
