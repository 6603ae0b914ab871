import { agent, bodyOf, getChannel } from '../app/hub';
import type { CartAddition, CartAnswer, CartType, GiftChoice, PartialCart, PromotionSwitch } from './records';

const clientType = getChannel();

/** Which cart, and the region that its prices and stock are for. */
export interface CartPlace {
  cartType: CartType;
  divisionIds: string;
}

export const getCartCount = (cartType: CartType) =>
  agent.get<{ quantity: number }>('/api/trade/cart/query/count').query({ cartType, clientType }).then(bodyOf);

export const getUserCart = (place: CartPlace, forceLogin = true) =>
  agent
    .get<CartAnswer>('/api/trade/cart/query/render')
    .query({ ...place, clientType, forceLogin })
    .then(bodyOf);

export const addToCart = (cartType: CartType, lines: readonly CartAddition[]) =>
  agent.post('/api/trade/cart/add').send({ cartType, clientType, lines }).then(bodyOf);

const change = (action: string, place: CartPlace, fields: object) =>
  agent
    .post<CartAnswer>(`/api/trade/cart/${action}`)
    .send({ ...fields, ...place, clientType })
    .then(bodyOf);

export const changeItemChecked = (
  place: CartPlace,
  checkUpdateLines: readonly { cartLineId: number; checked: boolean }[],
) => change('action/checked', place, { checkUpdateLines });

export const modifyItemQuantity = (
  place: CartPlace,
  updateCartLines: readonly { cartLineId: number; quantity: number }[],
) => change('action/update-quantity', place, { updateCartLines });

export const deleteItem = (place: CartPlace, cartLineIds: readonly number[]) =>
  change('delete', place, { cartLineIds });

export const addToWishList = (place: CartPlace, cartLineIds: readonly number[]) =>
  change('delete/move-to-wish-list', place, { cartLineIds });

export const changeShopPromotion = (place: CartPlace, activitySwitchLines: readonly PromotionSwitch[]) =>
  change('action/activity-switch', place, { activitySwitchLines });

export const cartQueryPartial = (place: CartPlace, promotionActivityId: number | string) =>
  agent
    .get<{ cartGroup: PartialCart }>('/api/trade/cart/query/partial-render')
    .query({ ...place, clientType, promotionActivityId })
    .then(bodyOf);

interface GiftsChosen extends Pick<GiftChoice, 'activityId' | 'activityCode' | 'matchCartLineIds'> {
  selectedGiftSkuIdSet: readonly number[];
}
export const activityOperation = (
  place: CartPlace,
  { activityId, activityCode, matchCartLineIds, selectedGiftSkuIdSet }: GiftsChosen,
) =>
  change('action/activity-operation', place, {
    promotionActivityId: activityId,
    promotionActivityCode: activityCode,
    cartLineIdSet: matchCartLineIds,
    selectedGiftSkuIdSet,
  });
