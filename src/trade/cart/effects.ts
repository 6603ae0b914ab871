/*
 * Defines the cart's asynchronous actions. Ticks, quantities and removals are first noted in the
 * state, so they show at once, and then sent through the queue of their cart, which stores the
 * cart from the response. Since that queue runs one request at a time, an action may wait long
 * before its turn, and the state after an `await` can differ from that before it. Adding items,
 * counting them and querying a promotion bypass the queue.
 */
import { defineEffects, required } from '../../app/hub';
import { Toast } from '../../kit';
import { preOrderEffects } from '../checkout/effects';
import type { CartAnswer, CartType } from '../records';
import * as services from '../services';
import type { CartPlace } from '../services';
import {
  enqueueChange,
  changesOf,
  failureCount,
  refetchCart,
  enqueueRequest,
  sendChanges,
  type Context,
} from './exchange';
import { checkUpdatesOf } from './ticks';
import { IN_STORE } from './kinds';
import { linesOf, withChanges } from './lines';

/** The valid lines as the shopper sees them, including pending changes. */
function validLinesOf({ state }: Context, cartType: CartType) {
  // A cart that isn't loaded yields no lines, and a line whose removal is pending is already
  // missing.
  const cart = state().carts[cartType]?.cartGroup;
  return linesOf(cart && withChanges(cart, state().changes)).valid;
}

/** A fingerprint of the checked lines with their quantities and prices. */
const orderIn = (context: Context, cartType: CartType) =>
  validLinesOf(context, cartType)
    .filter(({ checked }) => checked)
    .map(({ cartLineId, quantity, price }) => `${cartLineId}: ${quantity}×${price.unitRealPrice}`)
    .join();

export const effects = defineEffects('cart', {
  ...preOrderEffects,

  async getCartCount({ payload: { cartType } }, { dispatch }) {
    // The cart of a store has no badge.
    if (cartType === IN_STORE) return;
    // A null answer or quantity counts as 0, so the badge is reset instead of keeping its old
    // number.
    const quantity = (await services.getCartCount(cartType))?.quantity ?? 0;
    dispatch({ type: 'cart/setCartCount', payload: { cartType, quantity } });
  },

  async onGetUserCart({ payload: { cartType, forceLogin } }, context) {
    const ask = (place: CartPlace) => services.getUserCart(place, forceLogin);
    const answer = await enqueueRequest(context, { cartType, ask });
    recount(context, cartType);
    return answer;
  },

  // The answer isn't stored as the cart, so this needs no turn in the queue. With `refresh` the
  // cart is loaded again, which recounts by itself; neither follow-up is awaited.
  async addToCart({ payload: { cartType, lines, storeId, refresh } }, context) {
    const answer = await services.addToCart(cartType, lines, storeId);
    if (refresh) void context.dispatch({ type: 'cart/onGetUserCart', payload: { cartType } });
    else recount(context, cartType);
    return answer;
  },

  async setAddress({ payload: { cartType, divisionIds, divisionNames } }, context) {
    const { dispatch, isCurrent, shop } = context;
    // Read at the start, not when the queue gets to this request. If the region was A, B is
    // requested and C is chosen meanwhile, C differs from A and is kept.
    const before = shop().common.divisionIds;
    await enqueueRequest(context, {
      cartType,
      divisionIds,
      // The region is stored here, after the server has answered, so a failed request leaves it as
      // it was.
      async ask() {
        const answer = await services.getUserCart({ cartType, divisionIds });
        // A region that has been chosen since, as on an item's page, wins.
        if (isCurrent() && shop().common.divisionIds === before)
          await Promise.all([
            dispatch({ type: 'common/setDivisionIds', payload: { divisionIds } }),
            dispatch({ type: 'common/setDivisionNames', payload: { divisionNames } }),
          ]);
        return answer;
      },
    });
    // The cart just stored belongs to the requested region. If another region won, this fetches
    // the cart for that one, so that the two agree.
    if (isCurrent() && shop().common.divisionIds !== divisionIds) await refetchCart(context, cartType);
  },

  async changeCartItemChecked({ payload: { cartType, checkUpdateLines } }, context) {
    const changes = changesOf(checkUpdateLines, ({ checked }) => ({ checked }));
    context.dispatch({ type: 'cart/noteChanges', payload: { changes } });
    await sendChanges(context, cartType);
  },

  async changeCartItemQuantity({ payload: { cartType, updateCartLines } }, context) {
    const changes = changesOf(updateCartLines, ({ quantity }) => ({ quantity }));
    context.dispatch({ type: 'cart/noteChanges', payload: { changes } });
    // False means that an earlier turn of the queue already sent this change. After quick taps to
    // 2, 3 and 4, the first turn sends 4, the others find nothing, and the badge is fetched once.
    if (await sendChanges(context, cartType)) recount(context, cartType);
  },

  selectAll({ payload: { cartType, checked } }, context) {
    const checkUpdateLines = checkUpdatesOf(validLinesOf(context, cartType), checked);
    return context.dispatch({ type: 'cart/changeCartItemChecked', payload: { cartType, checkUpdateLines } });
  },
  // Edit mode has its own ticks, kept in the state alone. The server sees these ids when they are
  // deleted or moved to the wish list.
  async selectAllInEdit({ payload: { cartType, checked } }, context) {
    const lineIds = validLinesOf(context, cartType).map(({ cartLineId }) => cartLineId);
    context.dispatch({ type: 'cart/changeCheckedInEdit', payload: { lineIds, checked } });
  },
  deleteSelectedCartItem: ({ payload: { cartType } }, context) =>
    removeLines(context, cartType, context.state().checkedLineIdsInEdit, services.deleteItem),
  addSelectedToWishList: ({ payload: { cartType } }, context) =>
    removeLines(context, cartType, context.state().checkedLineIdsInEdit, services.addToWishList),

  deleteCartItem: ({ payload: { cartType, cartLineIds } }, context) =>
    removeLines(context, cartType, cartLineIds, services.deleteItem),
  deleteAllCartItem({ payload: { cartType } }, context) {
    // Reads the stored cart without pending changes, and includes the invalid lines.
    const { valid, invalid } = linesOf(context.state().carts[cartType]?.cartGroup);
    const cartLineIds = [...valid, ...invalid].map(({ cartLineId }) => cartLineId);
    return removeLines(context, cartType, cartLineIds, services.deleteItem);
  },
  addToWishList: ({ payload: { cartType, cartLineIds } }, context) =>
    removeLines(context, cartType, cartLineIds, services.addToWishList),

  // Nothing is noted beforehand, so the new promotion shows when the answer arrives.
  async onChangeShopPromotion({ payload: { cartType, activitySwitchLines } }, context) {
    const ask = (place: CartPlace) => services.changeShopPromotion(place, activitySwitchLines);
    await enqueueChange(context, { cartType, ask });
  },

  async settle({ payload: { cartType } }, context) {
    const cart = () => context.state().carts[cartType];
    const wanted = orderIn(context, cartType);
    const known = cart();
    // `sendChanges` waits for earlier requests, whose errors reach the actions that sent them and
    // not this one. The count reveals them here.
    const failuresBefore = failureCount();
    await sendChanges(context, cartType);
    // A change failed, and its error has already been shown.
    if (failureCount() !== failuresBefore) return undefined;
    // Taken after the changes, which may alter the total. Comparing it after the refetch catches a
    // promotion that ended without changing a line's price.
    const sum = cart()?.cartSummary.summaryRealPrice;
    // Prices, promotions and stock change on the server, and the cart may be open elsewhere.
    if (cart() === known) await refetchCart(context, cartType);
    if (wanted === orderIn(context, cartType) && sum === cart()?.cartSummary.summaryRealPrice) return cart();
    Toast.info('商品有变化，请确认后再结算');
    return undefined;
  },

  async cartQueryActivity({ payload: { cartType, promotionActivityId } }, { put, shop, state }) {
    const { divisionIds } = shop().common;
    const answer = required(await services.cartQueryPartial({ cartType, divisionIds }, promotionActivityId));
    // The state is read after the `await`, so answers for other promotions that arrived meanwhile
    // are kept.
    put({ activityCartData: { ...state().activityCartData, [promotionActivityId]: answer.cartGroup } });
  },

  async activityOperation({ payload: { cartType, ...gifts } }, context) {
    await enqueueChange(context, {
      cartType,
      // Both calls share one turn of the queue, so no other queued request of this cart gets
      // between the operation and the cart that shows its result.
      async ask(place) {
        await services.activityOperation(place, gifts);
        return services.getUserCart(place);
      },
    });
  },
});

/**
 * Not awaited, so the badge never delays the action that asked for it.
 */
const recount = ({ dispatch }: Context, cartType: CartType) =>
  void dispatch({ type: 'cart/getCartCount', payload: { cartType } });

/**
 * Deleting and moving to the wish list differ just in `ask`. If it fails, the marks are dropped,
 * the lines reappear, and the rejection skips the recount.
 */
async function removeLines(
  context: Context,
  cartType: CartType,
  cartLineIds: readonly number[],
  ask: (place: CartPlace, cartLineIds: readonly number[]) => Promise<CartAnswer>,
) {
  const gone = Object.fromEntries(cartLineIds.map((id) => [id, { gone: true }]));
  context.dispatch({ type: 'cart/noteChanges', payload: { changes: gone } });
  // Also drops these lines' other unsent changes: the lines are removed, or restored to the server's state.
  const noted = context.state().changes;
  // Each id was noted just above, hence the `!`. For a line with `{ quantity: 3, gone: true }` the
  // request carries both fields, so the 3 doesn't outlive it.
  const changes = Object.fromEntries(cartLineIds.map((id) => [id, noted[id]!]));
  await enqueueChange(context, { cartType, changes, ask: (place) => ask(place, cartLineIds) });
  recount(context, cartType);
}
