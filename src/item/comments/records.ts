/*
 * Describes comments as they are loaded and drawn. A thread is one parent comment with its replies
 * and follow-ups; the summary feeds the short block, and the page feeds the paged list with its
 * counts.
 */
import type { ItemId } from '../../base/item-types';

export interface CommentReply {
  id?: number;
  /** 1: the shop. Any other value: the buyer. */
  userType?: number;
  context?: string | null;
  createdAt: number | string;
  images?: readonly string[] | null;
}
export interface CommentThread {
  parent: {
    id: number;
    userAvatar?: string | null;
    /**
     * Shown when userAvatar is missing or empty.
     */
    avatar?: string | null;
    userName?: string | null;
    /** Stars. */
    quality?: number | null;
    createdAt: number | string;
    context?: string | null;
    images?: readonly string[] | null;
    /**
     * Attribute names with the values of the SKU that was bought.
     */
    skuAttributes?: Readonly<Record<string, string>> | null;
  };
  children?: readonly CommentReply[] | null;
  orderLineId?: number;
}
export interface ItemCommentSummary {
  total: number;
  commentList?: readonly CommentThread[] | null;
}
export interface CommentPage {
  total: number;
  /**
   * An entry may be null, so code that takes a row's key must allow for it.
   */
  commentList?: readonly (CommentThread | null)[] | null;
  commentStatistics?: { all?: number; withPicture?: number; withAdditional?: number };
}
export interface CommentQuery {
  itemId: ItemId;
  pageNo?: number;
  pageSize?: number;
  withStatistics?: boolean;
  withPicture?: boolean;
  withAdditional?: boolean;
}
