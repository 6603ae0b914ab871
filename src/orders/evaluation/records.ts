import type { Id } from '../../app/http/endpoints';

/** What the form sends for one order line. */
export interface LineComment {
  orderLineId: number;
  itemId?: number;
  skuId?: number;
  shopId?: number;
  /** The id of the review being followed up; -1 for a first review. */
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
  /** 0: the shop. Any other value: the buyer. */
  roleType?: number;
  context?: string | null;
  images?: readonly string[] | null;
  /** Stars ("start" is the server's spelling). */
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
