import type { Act, ModelOf } from '../app/store/model';
import type { PageRequest, PagedList } from '../kit';

/** A designed page as the server sends it and the device caches it. */
export interface DesignPageData {
  page?: PageSettings;
  /** Part key → that part's nodes, as JSON text. */
  designData?: Record<string, string>;
  /** Node id → the server's data for the node; lists are under `_DATA_`. */
  serviceData?: Record<string, object>;
  pageHash?: string;
  serviceHash?: string;
  designHash?: string;
}

export interface PageSettings {
  title?: string;
  path?: string;
  /** The page's share settings. The server sends them as JSON text. */
  ext?: string | ShareSettings;
}
export interface ShareSettings {
  shareTitle?: string;
  shareSubTitle?: string;
  shareImg?: string;
  link?: string;
}

export interface DesignNode {
  id: string;
  /** The container defines the order; only components are rendered. */
  type: 'container' | 'component';
  /** Names the component: `design/carousel`. */
  path: string;
  config?: Record<string, unknown>;
  childIds?: string[];
}

/** One section of a page, ready to render. Keeps its identity while its content is unchanged. */
export interface Section {
  id: string;
  component: string;
  designContext: Record<string, unknown>;
  serviceDatas: Record<string, unknown>;
}

/** An item as strips and rankings receive it. Prices are in fen. */
export interface ThinItem {
  id: string | number;
  name: string;
  mainImage?: string;
  lowPrice?: number;
  iosPrice?: number | null;
  discountPrice?: number | null;
}
export interface RankedItem extends ThinItem {
  advertise?: string;
  otherAttributeMap?: { BASIC?: Record<string, { attrVal?: string } | undefined> };
}

export interface Article {
  id: string;
  title: string;
  /** Milliseconds. */
  updatedAt: number;
  /** HTML. */
  content?: string;
}
export interface ArticleSummary {
  id: string;
  title: string;
  description?: string;
  headImageUrl?: string;
}
/** One page of announcements, as the server returns it. */
export interface ArticleList {
  data: (ArticleSummary | null)[];
  total: number;
  empty: boolean;
}

export interface ArticleState {
  searchList: PagedList<ArticleSummary>;
  articleDetailList: Record<string, Article>;
}
declare module '../app/store/model' {
  interface Models {
    article: ModelOf<
      ArticleState,
      {
        search: Act<{ params: PageRequest<{ content: string }> }>;
        clearSearchList(): void;
        getArticleDetail: Act<{ articleId: string }>;
      }
    >;
  }
}
