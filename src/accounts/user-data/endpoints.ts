/*
 * Adds the calls for addresses, invoices, coupons, favourites, footprints and messages to the
 * app's shared `Endpoints` interface. A key joins the method and the path, and its entry types
 * what that call sends and receives. These are types only, so nothing here runs or checks what the
 * server really answers.
 */
import type { Id } from '../../app/http/endpoints';
import type { PageAnswer, PageQuery } from '../../kit';
import type {
  AddressChange,
  CollectedItem,
  CollectedPlace,
  CollectedPost,
  CollectedShop,
  CouponCounts,
  Footprint,
  InvoiceDetail,
  InvoiceTitle,
  MessageType,
  ShippingAddress,
  UserCoupon,
  UserMessage,
} from './records';

/**
 * The answer can be `null` in place of a page, so callers have to handle that besides a page
 * without rows.
 */
interface Paged<Row, Query = PageQuery> {
  query: Query;
  answer: PageAnswer<Row> | null;
}
/** These lists call the page size `size`. */
interface BySize {
  pageNo?: number;
  size?: number;
}
interface Confirmed {
  /**
   * The deletion effects go on only after `true`, and treat `false` and `null` alike as not done.
   */
  answer: boolean | null;
}

/**
 * The declaration merges with the interface which that module exports. This needs the file to be a
 * module itself, as its imports make it.
 */
declare module '../../app/http/endpoints' {
  interface Endpoints {
    'GET /api/user/shipping-address/self/list': { answer: ShippingAddress[] | null };
    'POST /api/user/shipping-address': { body: AddressChange };
    'PUT /api/user/shipping-address': { body: AddressChange };
    'DELETE /api/user/shipping-address/:id': {};

    'GET /api/user/invoice/self/list': { answer: InvoiceTitle[] | null };
    'POST /api/user/invoice': { body: Partial<InvoiceTitle> };
    'PUT /api/user/invoice': { body: Partial<InvoiceTitle> };
    'DELETE /api/user/invoice/:id': {};
    'GET /api/trade/order/management/buyer/vat/invoice/detail/:orderId': { answer: InvoiceDetail };

    'GET /api/promotion/userCoupon/paging': {
      /**
       * The status is required while paging is optional. The counts come beside the page in the
       * answer, so one call refreshes both.
       */
      query: { pageNo?: number; pageSize?: number; usedStatus: number };
      answer: { detail?: PageAnswer<UserCoupon> } & CouponCounts;
    };
    'POST /api/promotion/userCoupon/exchange': { body: { resourceCode: string } };

    'GET /api/misc/item/favorite/paging': Paged<CollectedItem, BySize>;
    'DELETE /api/misc/item/favorite/:id': {};
    'DELETE /api/misc/item/favorite/empty': { mayDecline: true } & Confirmed;
    'GET /api/favorite-item/:itemId/check': { answer: boolean };
    'GET /api/favorite-shop/paging': Paged<CollectedShop>;
    'DELETE /api/favorite-shop/batchDelete': { mayDecline: true } & Confirmed & {
        query: { shopIds: number | string };
      };
    'GET /api/item/favorites/quiran/paging': Paged<
      CollectedPlace,
      PageQuery & { targetType: number; type: number }
    >;
    /** Toggles the favourite, and responds with its new state. */
    'POST /api/item/favorites/quiran': {
      /**
       * `removePlace` relies on this answer: `true` after an intended removal means that the call
       * has added the favourite instead.
       */
      body: { targetType: number; targetId: number | string; extra?: CollectedPlace['extra'] };
      answer: boolean;
    };
    'PUT /api/item/favorites/quiran/empty': {
      mayDecline: true;
      query: { targetType: number };
      answer: boolean | null;
    };
    'GET /api/quiran/web/ugc/save/page': {
      /**
       * The page sits one level deeper here, under `result`, and both levels can be absent.
       */
      query: PageQuery & { targetType: number; type: number };
      answer: { result?: PageAnswer<CollectedPost> } | null;
    };
    /** Identify the favourite by its row id in the query, or by its post in the body. */
    'POST /api/quiran/web/ugc/save/cancel': { query?: { id: number }; body?: { id: Id; postId: Id } };
    'POST /api/quiran/web/ugc/save/clear': { mayDecline: true; answer: boolean | null };

    'GET /api/misc/item/footprint/paging': Paged<Footprint, BySize>;
    'DELETE /api/misc/item/footprint/:id': { mayDecline: true } & Confirmed;
    'DELETE /api/misc/item/footprint/empty': { mayDecline: true } & Confirmed;

    'GET /api/web/misc/message/queryList': { answer: MessageType[] | null };
    'GET /api/web/misc/message/messageList': Paged<
      UserMessage,
      PageQuery & { messageTypeId?: number | string }
    >;
    'PUT /api/web/misc/message/deleteMessage': { mayDecline: true } & Confirmed & {
        query: { messageId: number };
      };
    /** Marks all messages of the type as read. */
    'GET /api/web/misc/message/read': Confirmed & { writes: true; query: { messageTypeId: number | string } };
  }
}
