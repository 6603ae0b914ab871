import type { Act, ModelOf } from '../app/store/model';
import type { PageRequest, PagedList } from '../kit';

/** A page as the server designs it, and as the device keeps it. */
export interface DesignPageData {
  page?: PageSettings;
  /** Part key → that part's nodes, as JSON text. */
  designData?: Record<string, string>;
  /** Node id → what the server has prepared for the node; lists stand under `_DATA_`. */
  serviceData?: Record<string, object>;
  pageHash?: string;
  serviceHash?: string;
  designHash?: string;
}

export interface PageSettings {
  title?: string;
  path?: string;
  /** How the page wants to be shared; JSON text as it arrives. */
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
  /** The container gives the order; only components are drawn. */
  type: 'container' | 'component';
  /** Names the component: `design/carousel`. */
  path: string;
  config?: Record<string, unknown>;
  childIds?: string[];
}

/** One section of a page, ready to be drawn. Its identity stays for as long as its content does. */
export interface Section {
  id: string;
  component: string;
  designContext: Record<string, unknown>;
  serviceDatas: Record<string, unknown>;
}

/** An item as strips and rankings are given it; prices in fen. */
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
/** A page of announcements, as it is answered. */
export interface ArticleList {
  data: ArticleSummary[];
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
