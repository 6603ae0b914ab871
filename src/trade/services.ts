/*
 * Sends the cart's requests, one endpoint to a function, and adds the same `clientType` to each.
 * Most take a `CartPlace`, which is spread into the query or body first, so a field named after it
 * wins over one of the same name. Apart from `addToCart`, failures reach the caller as `api`
 * raises them.
 */
import { api, getChannel, ifUnanswered } from '../app/hub';
import type { CartPlace } from './endpoints';
import type { CartAddition, CartType, GiftChoice, PromotionSwitch } from './records';

export type { CartPlace };

/**
 * Read once, when the module loads; a later change of channel wouldn't reach these requests.
 */
const clientType = getChannel();

export const getCartCount = (cartType: CartType) =>
  api('GET /api/trade/cart/query/count', { query: { cartType, clientType } });

export const getUserCart = (place: CartPlace, forceLogin = true) =>
  api('GET /api/trade/cart/query/render', { query: { ...place, clientType, forceLogin } });

export const cartQueryPartial = (place: CartPlace, promotionActivityId: number | string) =>
  api('GET /api/trade/cart/query/partial-render', { query: { ...place, clientType, promotionActivityId } });

/**
 * Without an answer the lines may still have been added, so the message sends the shopper to look
 * in the cart before trying again.
 */
export const addToCart = (cartType: CartType, lines: readonly CartAddition[], storeId?: number) =>
  api('POST /api/trade/cart/add', { body: { cartType, clientType, lines, storeId } }).catch(
    ifUnanswered('未收到结果，商品可能已加入购物车，请先查看购物车'),
  );

/**
 * `checked` is given per line, so one request can tick some lines and untick others.
 */
export const changeItemChecked = (
  place: CartPlace,
  checkUpdateLines: readonly { cartLineId: number; checked: boolean }[],
) => api('POST /api/trade/cart/action/checked', { body: { ...place, clientType, checkUpdateLines } });

export const modifyItemQuantity = (
  place: CartPlace,
  updateCartLines: readonly { cartLineId: number; quantity: number }[],
) => api('POST /api/trade/cart/action/update-quantity', { body: { ...place, clientType, updateCartLines } });

export const deleteItem = (place: CartPlace, cartLineIds: readonly number[]) =>
  api('POST /api/trade/cart/delete', { body: { ...place, clientType, cartLineIds } });

export const addToWishList = (place: CartPlace, cartLineIds: readonly number[]) =>
  api('POST /api/trade/cart/delete/move-to-wish-list', { body: { ...place, clientType, cartLineIds } });

export const changeShopPromotion = (place: CartPlace, activitySwitchLines: readonly PromotionSwitch[]) =>
  api('POST /api/trade/cart/action/activity-switch', { body: { ...place, clientType, activitySwitchLines } });

interface GiftsChosen extends Pick<GiftChoice, 'activityId' | 'activityCode' | 'matchCartLineIds'> {
  selectedGiftSkuIdSet: readonly number[];
}
/**
 * Renames the fields of a `GiftChoice` to those of the request: `activityId` becomes
 * `promotionActivityId`, and `matchCartLineIds` becomes `cartLineIdSet`. The `Set` in the names is
 * only a name here: both are sent as arrays.
 */
export const activityOperation = (place: CartPlace, gifts: GiftsChosen) =>
  api('POST /api/trade/cart/action/activity-operation', {
    body: {
      ...place,
      clientType,
      promotionActivityId: gifts.activityId,
      promotionActivityCode: gifts.activityCode,
      cartLineIdSet: gifts.matchCartLineIds,
      selectedGiftSkuIdSet: gifts.selectedGiftSkuIdSet,
    },
  });
