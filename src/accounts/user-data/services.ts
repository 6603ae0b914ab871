/*
 * Builds the requests of the account pages: the first argument of `api` names method and path, the
 * options carry path parameters, query or body. Answers are evened out before callers see them.
 * Most lists turn a missing answer into an empty one, while coupon pages and invoice details pass
 * through `required` instead. Pages of goods go through `orEmpty` before `withDevicePrices`, which
 * therefore gets an object even when the answer is null. Nothing is stored here between calls.
 */
import { api, ifUnanswered, required, withDevicePrices } from '../../app/hub';
import { rowsOf } from '../../base/arrays';
import type { PageAnswer, PageQuery } from '../../kit';
import type { AddressChange, InvoiceTitle } from './records';

/**
 * Null and undefined both become `{}`, a page without any fields, so code after it must still
 * expect the rows themselves to be absent.
 */
const orEmpty = <Row>(page: PageAnswer<Row> | null | undefined): PageAnswer<Row> => page ?? {};

// Addresses

export const getReceiverInfo = () =>
  api('GET /api/user/shipping-address/self/list').then((rows) => rows ?? []);
/**
 * Adding and changing share one path and differ only in the method. When no result arrives, the
 * address may be stored already, so the message sends the user to the list first: repeating a POST
 * could add it twice.
 */
export const postReceiverInfo = (address: AddressChange, method: 'post' | 'put') =>
  api(`${method === 'post' ? 'POST' : 'PUT'} /api/user/shipping-address`, { body: address }).catch(
    ifUnanswered('未收到结果，地址可能已保存，请先查看地址列表'),
  );
export const deleteAddress = (id: number) => api('DELETE /api/user/shipping-address/:id', { params: { id } });
/**
 * Uses the same PUT as an edit but sends only the id and the flag, so no other field of the
 * address is in the body.
 */
export const setDefaultAddress = (id: number) =>
  api('PUT /api/user/shipping-address', { body: { id, isDefault: true } });

// Invoice titles and invoices

const ifTitleUnanswered = ifUnanswered('未收到保存结果，发票信息可能已保存，请返回列表查看');

export const getInvoiceInfo = () => api('GET /api/user/invoice/self/list').then(rowsOf);
export const postInvoiceInfo = (title: Partial<InvoiceTitle>) =>
  api('POST /api/user/invoice', { body: title }).catch(ifTitleUnanswered);
export const putInvoiceInfo = (title: Partial<InvoiceTitle>) =>
  api('PUT /api/user/invoice', { body: title }).catch(ifTitleUnanswered);
export const deleteInvoice = (id: number) => api('DELETE /api/user/invoice/:id', { params: { id } });
export const setDefaultInvoice = (id: number) =>
  api('PUT /api/user/invoice', { body: { id, isDefault: true } });

/**
 * A missing answer isn't replaced by an empty invoice here, unlike in the lists.
 */
export const getInvoiceDetail = (orderId: number | string) =>
  api('GET /api/trade/order/management/buyer/vat/invoice/detail/:orderId', { params: { orderId } }).then(
    required,
  );

// Coupons

export const getCouponList = ({ pageNo, pageSize, state }: PageQuery & { state?: number }) =>
  api('GET /api/promotion/userCoupon/paging', {
    query: { pageNo, pageSize, usedStatus: Number(state ?? 0) },
  }).then(required);
/**
 * Without an answer it is unknown whether the code was used up, so the message points to the
 * usable coupons before another try.
 */
export const couponExchange = (code: string) =>
  api('POST /api/promotion/userCoupon/exchange', { body: { resourceCode: code } }).catch(
    ifUnanswered('未收到兑换结果，优惠券可能已到账，请先查看可用的优惠券'),
  );

// Favourites

export const getCollectionsItemList = ({ pageNo, pageSize }: PageQuery) =>
  api('GET /api/misc/item/favorite/paging', { query: { pageNo, size: pageSize } }).then((page) =>
    withDevicePrices(orEmpty(page)),
  );
export const deleteCollectionsItem = (id: number) =>
  api('DELETE /api/misc/item/favorite/:id', { params: { id } });
export const clearCollectionsItem = () => api('DELETE /api/misc/item/favorite/empty', { mayDecline: true });
export const isCollectionItem = (itemId: number | string) =>
  api('GET /api/favorite-item/:itemId/check', { params: { itemId } });

/**
 * This path takes the page size as `pageSize`; the pages of favourite goods and footprints send it
 * as `size`.
 */
export const getCollectionsShopList = ({ pageNo, pageSize }: PageQuery) =>
  api('GET /api/favorite-shop/paging', { query: { pageNo, pageSize } }).then(orEmpty);
/**
 * Takes one id or several joined by commas, such as `7,9`, and puts them in the query unchanged.
 */
export const deleteCollectionsShop = (shopIds: number | string) =>
  api('DELETE /api/favorite-shop/batchDelete', { mayDecline: true, query: { shopIds } });

/** The favourite types other than goods: a library or an activity. */
export type PlaceKind = 1 | 2;
/**
 * The kind is sent under two names: 2 gives `targetType=2` and `type=2`. Both come after the
 * spread, so a field of the same name in `query` can't override them.
 */
export const getCollectedPlaces = (targetType: PlaceKind, query: PageQuery) =>
  api('GET /api/item/favorites/quiran/paging', { query: { ...query, targetType, type: targetType } }).then(
    orEmpty,
  );
/** Adds or removes the favourite. Resolves with whether it is one now. */
export const toggleCollectedPlace = (targetType: PlaceKind, targetId: number) =>
  api('POST /api/item/favorites/quiran', { body: { targetType, targetId } });
export const clearCollectedPlaces = (targetType: PlaceKind) =>
  api('PUT /api/item/favorites/quiran/empty', { mayDecline: true, query: { targetType } });

/**
 * The page lies one level deeper than in the other lists, under `result`. A missing answer and a
 * missing `result` both end as an empty page.
 */
export const getPostList = (query: PageQuery) =>
  api('GET /api/quiran/web/ugc/save/page', { query: { ...query, targetType: 3, type: 3 } }).then((answer) =>
    orEmpty(answer?.result),
  );
export const deleteCollectionsPost = (id: number) =>
  api('POST /api/quiran/web/ugc/save/cancel', { query: { id } });
export const clearCollectionsPostList = () =>
  api('POST /api/quiran/web/ugc/save/clear', { mayDecline: true });

// Footprints

export const getViewHistoryInfo = ({ pageNo, pageSize }: PageQuery) =>
  api('GET /api/misc/item/footprint/paging', { query: { pageNo, size: pageSize } }).then((page) =>
    withDevicePrices(orEmpty(page)),
  );
export const deleteViewHistory = (id: number) =>
  api('DELETE /api/misc/item/footprint/:id', { mayDecline: true, params: { id } });
export const clearViewHistory = () => api('DELETE /api/misc/item/footprint/empty', { mayDecline: true });

// Messages

export const getMessageTypeList = () => api('GET /api/web/misc/message/queryList').then((rows) => rows ?? []);
/**
 * Passes the query on whole, so a `messageTypeId` added to the page fields reaches the server.
 * Picking out `pageNo` and `pageSize` would drop it.
 */
export const getMessageList = (query: PageQuery) =>
  api('GET /api/web/misc/message/messageList', { query }).then(orEmpty);
export const deleteMessage = (messageId: number) =>
  api('PUT /api/web/misc/message/deleteMessage', { mayDecline: true, query: { messageId } });
/**
 * The method is GET, so `writes: true` has to tell `api` that the call changes something. It takes
 * a message type, not the id of one message.
 */
export const getUpdateMessageRead = (messageTypeId: number | string) =>
  api('GET /api/web/misc/message/read', { writes: true, query: { messageTypeId } });
