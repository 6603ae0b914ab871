import type { Id } from '../../app/http/endpoints';

/** What the form sends for one order line. */
export interface LineComment {
  orderLineId: number;
  itemId?: number;
  skuId?: number;
  shopId?: number;
  /** The review that is followed up; -1 for a first one. */
  sourceId: Id;
  /** Stars. */
  quality: number;
  comment: string;
  images: readonly string[];
  skuAttributes: Record<string, string>;
}

export interface CommentVO {
  id: number;
  /** Missing on the review itself; set on replies and follow-ups. */
  source?: number | null;
  /** 0: the shop. Anybody else is the buyer. */
  roleType?: number;
  context?: string | null;
  images?: readonly string[] | null;
  /** Stars, spelt as the server does. */
  start?: number | null;
  contextDate: number | string;
}

export interface CommentListEntry {
  orderLineId: number;
  itemId?: number;
  itemName?: string;
  /** The picture. */
  itemUrl?: string | null;
  price?: number;
  skuAttributes?: Readonly<Record<string, string>> | null;
  userName?: string | null;
  avatar?: string | null;
  allowAppendSuggest?: boolean;
  commentVOList?: readonly CommentVO[] | null;
}
