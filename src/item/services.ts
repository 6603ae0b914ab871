import { agent, bodyOf, isIOS, isNotBook, isWeb } from '../app/hub';
import type { ItemId } from '../base/item-types';
import type { PageAnswer } from '../kit';
import type { CommentPage, CommentQuery, ItemCommentSummary } from './comments/records';
import type { Lesson } from './course/records';
import type { FriendHelpAnswer } from './friend-help/records';
import type { RecommendEntry } from './recommend/records';
import type { Attribute, FavoriteItem, ItemAnswer, ItemDTO, RelatedItem, StockAddress } from './records';

const clientType = isWeb ? 'web' : isIOS ? 'ios' : 'android';

interface ItemRequest {
  itemId: ItemId;
  skuId?: number;
  provinceId?: string;
  cityId?: string;
  districtId?: string;
}

export const quiranGetFullItem = (query: ItemRequest): Promise<ItemAnswer | null> =>
  agent
    .get<ItemAnswer | null>('/api/quiran/item/wapItemDetail')
    .type('form')
    // The time keeps every cache on the way from answering.
    .query({ ...query, clientType, _: Date.now() })
    .then(({ body }) => body && { ...body, fullItemDTO: withItemCode(body.fullItemDTO) });

/** The item's code is shown as the first of its attributes. */
function withItemCode<T extends { item: ItemDTO }>(dto: T): T {
  const { item } = dto ?? {};
  if (!item?.itemCode) return dto;
  const group = isNotBook(item) ? 'USER_DEFINED' : 'DEFAULT';
  const isBook = item.businessType === 2 || item.businessType === 3;
  const code: Attribute = {
    attrKey: isBook ? '商品编码（ISBN）' : '商品编码',
    attrVal: item.itemCode,
    group,
  };
  const groups = item.otherAttributes ?? [];
  const at = groups.findIndex((one) => one.group === group);
  const otherAttributes =
    at < 0
      ? [...groups, { group, otherAttributes: [code] }]
      : groups.with(at, { group, otherAttributes: [code, ...groups[at]!.otherAttributes] });
  return { ...dto, item: { ...item, otherAttributes } };
}

export const getItemOtherData = (itemId: ItemId) =>
  agent
    .get<{ checkIfCollect: boolean; itemComments?: ItemCommentSummary | null }>('/api/item/otherData')
    .query({ itemId })
    .then(bodyOf);

export const addCollect = (item: FavoriteItem) =>
  agent.post<boolean>('/api/misc/item/favorite').send(item).then(bodyOf);
export const deleteCollect = (itemId: ItemId) => agent.delete('/api/misc/item/favorite').query({ itemId });

/** Favourites of the kind 5 are courses. The call turns the mark on or off, and answers what it is now. */
export const collectAdd = (targetId: ItemId, targetType = 5) =>
  agent.post<boolean>('/api/item/favorites/quiran').send({ targetId, targetType }).then(bodyOf);
export const collectCheck = (targetId: ItemId, targetType = 5) =>
  agent.get<boolean>('/api/item/favorites/quiran/check').query({ targetId, targetType }).then(bodyOf);

export const addressInventory = (address: StockAddress) =>
  agent.get<number>('/api/item/inventory').query(address).then(bodyOf);

const path = (id: ItemId) => encodeURIComponent(id);

export const getOuterCategory = (itemId: ItemId) =>
  agent.get<{ policy?: string | null }>(`/api/item/outer-category/${path(itemId)}`).then(bodyOf);

/** Comments written on an iPhone may not name other shops, so that app has a list of its own. */
const commentPath = isIOS ? 'commentIOS' : 'comment';
export const getCommentsDeployList = ({ itemId, ...query }: CommentQuery) =>
  agent
    .get<CommentPage>(`/api/item/${commentPath}/${path(itemId)}`)
    .query(query)
    .then(bodyOf);

export const quiranGetItemSearch = (query: { author: string; itemId: ItemId; subType?: 3 }) =>
  agent
    .get<{ data?: readonly RecommendEntry[] | null }>('/api/item/mall/search-side-price')
    .query({ pageNo: 1, pageSize: 16, ...query })
    .then(({ body }) => body.data ?? []);

export const getItemRelations = (itemId: ItemId) =>
  agent
    .get<RelatedItem[]>('/api/quiran/item/itemRelations')
    .query({ itemId })
    .then(({ body }) =>
      body.map((item) => (isIOS && item.iosPrice != null ? { ...item, lowPrice: item.iosPrice } : item)),
    );

export const getAllLessons = (page: object) =>
  agent.post<PageAnswer<Lesson>>('/api/knowledge/pay/lesson-paging').send(page).then(bodyOf);
export const getLessonPlayInfo = (itemId: ItemId) =>
  agent
    .get<{ playStartAt?: number | null }>('/api/knowledge/pay/lesson-play-info')
    .query({ itemId })
    .then(bodyOf);
export const freeLessonCreate = (join: { itemId: ItemId; deviceSource: string }) =>
  agent.post<boolean>('/api/lesson/free/create').send(join).then(bodyOf);

const helpPath = '/api/quiran/member';
export const getFriendHelpData = (help: { userId: number; activityId: ItemId }) =>
  agent.post<FriendHelpAnswer>(`${helpPath}/event/record/help/list`).send(help).then(bodyOf);
export const helpFriend = (help: { userId: number; activityId: ItemId; helpUserId: number }) =>
  agent.post<boolean>(`${helpPath}/event/record/help`).send(help).then(bodyOf);
export const friendIsAlreadyHelp = (help: { userId: number; activityId: ItemId; helpUserId: number }) =>
  agent.post<boolean>(`${helpPath}/check/exists/help`).send(help).then(bodyOf);
