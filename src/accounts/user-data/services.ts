import { agent, bodyOf } from '../../app/hub';
import type { PageAnswer, PageQuery } from '../../kit';
import type {
  CollectedItem,
  CollectedPlace,
  CollectedPost,
  CollectedShop,
  CouponCounts,
  Footprint,
  InvoiceDetail,
  InvoiceTitle,
  MessageType,
  ParcelStep,
  ShippingAddress,
  UserCoupon,
  UserMessage,
} from './records';

const path = encodeURIComponent;

const getPage = <Row>(address: string, query: object) =>
  agent
    .get<PageAnswer<Row> | null>(address)
    .query(query)
    .then(({ body }) => body ?? {});

// Addresses

export const getReceiverInfo = () =>
  agent.get<ShippingAddress[] | null>('/api/user/shipping-address/self/list').then(({ body }) => body ?? []);
export const postReceiverInfo = (address: Partial<ShippingAddress>, method: 'post' | 'put') =>
  agent[method]('/api/user/shipping-address').send(address);
export const deleteAddress = (id: number) => agent.delete(`/api/user/shipping-address/${path(id)}`);
export const setDefaultAddress = (id: number) =>
  agent.put('/api/user/shipping-address').send({ id, isDefault: true });

// Invoice titles and invoices

export const getInvoiceInfo = () =>
  agent
    .get<InvoiceTitle[] | null>('/api/user/invoice/self/list')
    .then(({ body }) => (Array.isArray(body) ? body : []));
export const postInvoiceInfo = (title: Partial<InvoiceTitle>) => agent.post('/api/user/invoice').send(title);
export const putInvoiceInfo = (title: Partial<InvoiceTitle>) => agent.put('/api/user/invoice').send(title);
export const deleteInvoice = (id: number) => agent.delete(`/api/user/invoice/${path(id)}`);
export const setDefaultInvoice = (id: number) => agent.put('/api/user/invoice').send({ id, isDefault: true });

export const getInvoiceDetail = (orderId: number | string) =>
  agent
    .get<InvoiceDetail>(`/api/trade/order/management/buyer/vat/invoice/detail/${path(orderId)}`)
    .then(bodyOf);
export const getTrackInfo = async (corpCode?: string, trackingNum?: string): Promise<ParcelStep[]> => {
  if (!corpCode || !trackingNum) return [];
  const query = { corpCode, trackingNum };
  const { body } = await agent
    .get<ParcelStep[]>('/api/trade/order/management/common/express/track/query')
    .query(query);
  return body;
};

// Coupons

export const getCouponList = ({ pageNo, pageSize, state }: PageQuery & { state?: number }) =>
  agent
    .get<{ detail?: PageAnswer<UserCoupon> } & CouponCounts>('/api/promotion/userCoupon/paging')
    .query({ pageNo, pageSize, usedStatus: Number(state ?? 0) })
    .then(bodyOf);
export const couponExchange = (code: string) =>
  agent.post('/api/promotion/userCoupon/exchange').send({ resourceCode: code }).then(bodyOf);

// Favourites

export const getCollectionsItemList = ({ pageNo, pageSize }: PageQuery) =>
  getPage<CollectedItem>('/api/misc/item/favorite/paging', { pageNo, size: pageSize });
export const deleteCollectionsItem = (id: number) => agent.delete(`/api/misc/item/favorite/${path(id)}`);
export const clearCollectionsItem = () => agent.delete('/api/misc/item/favorite/empty');

export const getCollectionsShopList = ({ pageNo, pageSize }: PageQuery) =>
  getPage<CollectedShop>('/api/favorite-shop/paging', { pageNo, pageSize });

/** What the favourites beside the goods are: a library or an activity. */
type PlaceKind = 1 | 2;
export const getCollectedPlaces = (targetType: PlaceKind, query: PageQuery) =>
  getPage<CollectedPlace>('/api/item/favorites/quiran/paging', { ...query, targetType });
/** Turns a favourite on or off; here it is on. */
export const deleteCollectedPlace = (targetType: PlaceKind, targetId: number) =>
  agent.post('/api/item/favorites/quiran').send({ targetType, targetId });
export const clearCollectedPlaces = (targetType: PlaceKind) =>
  agent.put('/api/item/favorites/quiran/empty').query({ targetType });

export const getPostList = (query: PageQuery) =>
  agent
    .get<{ result?: PageAnswer<CollectedPost> } | null>('/api/quiran/web/ugc/save/page')
    .query({ ...query, targetType: 3 })
    .then(({ body }) => body?.result ?? {});
export const deleteCollectionsPost = (id: number) =>
  agent.post('/api/quiran/web/ugc/save/cancel').query({ id });
export const clearCollectionsPostList = () => agent.post('/api/quiran/web/ugc/save/clear');

// Footprints

export const getViewHistoryInfo = ({ pageNo, pageSize }: PageQuery) =>
  getPage<Footprint>('/api/misc/item/footprint/paging', { pageNo, size: pageSize });
export const deleteViewHistory = (id: number) => agent.delete(`/api/misc/item/footprint/${path(id)}`);
export const clearViewHistory = () => agent.delete('/api/misc/item/footprint/empty');

// Messages

export const getMessageTypeList = () =>
  agent.get<MessageType[] | null>('/api/web/misc/message/queryList').then(({ body }) => body ?? []);
export const getMessageList = (query: PageQuery) =>
  getPage<UserMessage>('/api/web/misc/message/messageList', query);
export const deleteMessage = (messageId: number) =>
  agent.put('/api/web/misc/message/deleteMessage').query({ messageId });
