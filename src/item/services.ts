/*
 * Wraps the item feature's HTTP calls in one function per endpoint and evens out their answers.
 * Several turn an empty body into a default, so callers can read fields or map rows without a
 * check. The full item is the exception: an answer without an item becomes null, and one with an
 * item gets its code added to the attributes before it is returned.
 */
import { api, isIOS, isNotBook, isWeb, required, withDevicePrice, type ItemId } from '../app/hub';
import { rowsOf } from '../base/arrays';
import type { PageQuery } from '../kit';
import type { CommentQuery } from './comments/records';
import type { AuthorQuery, Help, HelpActivity, ItemRequest } from './endpoints';
import type { Attribute, FavoriteItem, ItemAnswer, ItemDTO, StockAddress } from './records';

const clientType = isWeb ? 'web' : isIOS ? 'ios' : 'android';

/** `_` is a timestamp that bypasses HTTP caches. */
export const quiranGetFullItem = (query: ItemRequest): Promise<ItemAnswer | null> =>
  api('GET /api/quiran/item/wapItemDetail', { query: { ...query, clientType, _: Date.now() } }).then(
    (answer) =>
      answer?.fullItemDTO?.item ? { ...answer, fullItemDTO: withItemCode(answer.fullItemDTO) } : null,
  );

/** The item's code is shown as the first of its attributes. */
function withItemCode<T extends { item: ItemDTO }>(dto: T): T {
  const { item } = dto ?? {};
  // Without a code the same object is returned, not a copy.
  if (!item?.itemCode) return dto;
  // The group follows isNotBook, while the label below follows businessType; the two tests are
  // separate.
  const group = isNotBook(item) ? 'USER_DEFINED' : 'DEFAULT';
  // Types 2 and 3 get the label that mentions ISBN.
  const isBook = item.businessType === 2 || item.businessType === 3;
  const code: Attribute = {
    attrKey: isBook ? '商品编码（ISBN）' : '商品编码',
    attrVal: item.itemCode,
    group,
  };
  const groups = item.otherAttributes ?? [];
  // If the group is absent (-1), a new one holding just the code goes at the end. Otherwise the
  // code goes first in the existing group: [x, y] becomes [code, x, y].
  const at = groups.findIndex((one) => one.group === group);
  const otherAttributes =
    at < 0
      ? [...groups, { group, otherAttributes: [code] }]
      : groups.map((one, index) =>
          index === at ? { group, otherAttributes: [code, ...(one.otherAttributes ?? [])] } : one,
        );
  // Each changed level is copied, so the answer passed in stays as it was.
  return { ...dto, item: { ...item, otherAttributes } };
}

/**
 * An empty body reads as not being a favourite.
 */
export const getItemOtherData = (itemId: ItemId) =>
  api('GET /api/item/otherData', { query: { itemId } }).then((body) => body ?? { checkIfCollect: false });

export const addCollect = (item: FavoriteItem) =>
  api('POST /api/misc/item/favorite', { mayDecline: true, body: item });
export const deleteCollect = (itemId: ItemId) => api('DELETE /api/misc/item/favorite', { query: { itemId } });

export const addressInventory = (address: StockAddress) => api('GET /api/item/inventory', { query: address });

export const getOuterCategory = (itemId: ItemId) =>
  api('GET /api/item/outer-category/:itemId', { params: { itemId } }).then((body) => body ?? {});

/** The iOS app must not show comments that name other shops, so it has its own endpoint. */
const commentPath = isIOS ? 'commentIOS' : 'comment';
/**
 * itemId fills the path and is kept out of the query string. An empty body becomes a total of 0
 * with no commentList, so callers must allow for its absence.
 */
export const getCommentsDeployList = ({ itemId, ...query }: CommentQuery) =>
  api(`GET /api/item/${commentPath}/:itemId`, {
    params: { itemId },
    query,
    keepNullRowsIn: 'commentList',
  }).then((body) => body ?? { total: 0 });

/**
 * The caller's query is spread last and overrides the defaults: { pageNo: 2 } asks for page 2 with
 * 16 rows.
 */
export const quiranGetItemSearch = (query: AuthorQuery) =>
  api('GET /api/item/mall/search-side-price', { query: { pageNo: 1, pageSize: 16, ...query } }).then((body) =>
    rowsOf(body.data).map(withDevicePrice),
  );

/**
 * An empty body gives an empty list.
 */
export const getItemRelations = (itemId: ItemId) =>
  api('GET /api/quiran/item/itemRelations', { query: { itemId } }).then((body) =>
    (body ?? []).map(withDevicePrice),
  );

export const getAllLessons = (page: PageQuery & { itemId: ItemId }) =>
  api('POST /api/knowledge/pay/lesson-paging', { reads: true, body: page });
export const freeLessonCreate = (join: { itemId: ItemId; deviceSource: string }) =>
  api('POST /api/lesson/free/create', { mayDecline: true, body: join });

export const getFriendHelpData = (help: HelpActivity) =>
  api('POST /api/quiran/member/event/record/help/list', { reads: true, body: help }).then(required);
export const helpFriend = (help: Help) =>
  api('POST /api/quiran/member/event/record/help', { mayDecline: true, body: help });
export const friendIsAlreadyHelp = (help: Help) =>
  api('POST /api/quiran/member/check/exists/help', { reads: true, body: help });
