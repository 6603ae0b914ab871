/*
 * Types the item feature's server calls. Each key joins the HTTP method and the path, and its
 * entry describes the query or body and the answer. The block merges into the shared `Endpoints`
 * interface, so these keys become known wherever that interface is used; nothing here exists at
 * run time.
 */
import type { ItemId } from '../base/item-types';
import type { LessonPlayInfo } from '../course/records';
import type { PageAnswer, PageQuery } from '../kit';
import type { CommentPage, CommentQuery, ItemCommentSummary } from './comments/records';
import type { LessonRecord } from './course/records';
import type { FriendHelpAnswer } from './friend-help/records';
import type { RecommendEntry } from './recommend/records';
import type { FavoriteItem, ItemAnswer, RelatedItem, StockAddress } from './records';

/**
 * The region ids are strings because they are cut from a comma-separated list, and each may be
 * absent when that list is short.
 */
export interface ItemRequest {
  itemId: ItemId;
  skuId?: number;
  provinceId?: string;
  cityId?: string;
  districtId?: string;
}
/**
 * `subType` is sent for ebooks and left out for other items.
 */
export interface AuthorQuery {
  author: string;
  itemId: ItemId;
  subType?: 3;
}
/** `userId` started the activity. */
export interface HelpActivity {
  userId: number;
  activityId: ItemId;
}
/**
 * `helpUserId` is the friend who helps, while the inherited `userId` remains the initiator.
 * Swapping them still type-checks, as both are numbers.
 */
export interface Help extends HelpActivity {
  helpUserId: number;
}
/**
 * Shared by the two comment paths. `itemId` is taken out of the query because it is already part
 * of the path.
 */
interface Comments {
  query: Omit<CommentQuery, 'itemId'>;
  answer: CommentPage | null;
}

/**
 * Augmentation needs the exact module path and a file that is itself a module, which the imports
 * above ensure.
 */
declare module '../app/http/endpoints' {
  interface Endpoints {
    /** Null for an item that doesn't exist. */
    'GET /api/quiran/item/wapItemDetail': {
      query: ItemRequest & { clientType: string; _: number };
      answer: ItemAnswer | null;
    };
    'GET /api/item/otherData': {
      query: { itemId: ItemId };
      /**
       * `itemComments` can be null or absent, so readers must handle both.
       */
      answer: { checkIfCollect: boolean; itemComments?: ItemCommentSummary | null } | null;
    };
    'POST /api/misc/item/favorite': { mayDecline: true; body: FavoriteItem; answer: boolean };
    'DELETE /api/misc/item/favorite': { query: { itemId: ItemId } };
    'GET /api/item/favorites/quiran/check': {
      query: { targetId: ItemId; targetType: number };
      answer: boolean;
    };
    'GET /api/item/inventory': { query: StockAddress; answer: number };
    'GET /api/item/outer-category/:itemId': { answer: { policy?: string | null } | null };
    'GET /api/item/comment/:itemId': Comments;
    'GET /api/item/commentIOS/:itemId': Comments;
    'GET /api/item/mall/search-side-price': {
      query: AuthorQuery & { pageNo: number; pageSize: number };
      answer: PageAnswer<RecommendEntry>;
    };
    'GET /api/quiran/item/itemRelations': { query: { itemId: ItemId }; answer: RelatedItem[] | null };

    'POST /api/knowledge/pay/lesson-paging': {
      reads: true;
      body: PageQuery & { itemId: ItemId };
      answer: PageAnswer<LessonRecord> | null;
    };
    'GET /api/knowledge/pay/lesson-play-info': {
      query: { itemId: ItemId };
      answer: LessonPlayInfo;
    };
    'POST /api/lesson/free/create': {
      mayDecline: true;
      body: { itemId: ItemId; deviceSource: string };
      answer: boolean;
    };

    'POST /api/quiran/member/event/record/help/list': {
      reads: true;
      body: HelpActivity;
      answer: FriendHelpAnswer;
    };
    'POST /api/quiran/member/event/record/help': { mayDecline: true; body: Help; answer: boolean };
    'POST /api/quiran/member/check/exists/help': { reads: true; body: Help; answer: boolean };
  }
}
