/*
 * Serves the cart's HTTP endpoints and merges the guest's cart into the user's at login. A request
 * is resolved to a cart key and, where prices or stock matter, a pricing context, both from its
 * query or body. Most changes go through `changed`, which edits the stored cart and then renders
 * it whole, so the client gets fresh totals with the answer. Adding is different: it answers
 * `true`, and the cart has to be fetched separately.
 */
import type { CartRequest } from '../../src/trade/endpoints';
import { needPickupStore } from '../checkout/pickup';
import { Refusal } from '../core/answer';
import type { Call, Hooks } from '../core/call';
import { listIn, sumOf } from '../core/lists';
import { defineRoutes } from '../core/router';
import type { Owner } from '../core/state';
import { collectedItems, moveToFront } from '../favourites/rows';
import { maxQuantityOfLine, type PricingContext } from './lines';
import { promotions } from './promotions';
import { renderCart, renderPromotion } from './render';
import {
  addLines,
  cartOf,
  cartTypeIn,
  joinCarts,
  setQuantity,
  storeCartKey,
  takeOut,
  type CartKey,
} from './storage';

type CartParams = Partial<Record<keyof CartRequest, unknown>>;

/**
 * A `storeId` is ignored unless the cart type is offline.
 */
const storeOf = ({ cartType, storeId }: CartParams) =>
  cartType === 'cart.type.offline' && storeId ? needPickupStore(storeId) : undefined;
/** The store's cart if the request names a store, otherwise the cart of its `cartType`. */
function keyOf(given: CartParams): CartKey {
  const store = storeOf(given);
  return store ? storeCartKey(store.id) : cartTypeIn(given.cartType);
}

/**
 * The first of the comma-separated `divisionIds` is taken as the province: `11,1101` gives 11.
 * Without any, `Number('')` gives 0.
 */
const pricingContextOf = (given: CartParams): PricingContext => ({
  provinceId: Number(String(given.divisionIds ?? '').split(',')[0]),
  isIOS: given.clientType === 'IOS',
  store: storeOf(given),
});

/** Merges the guest cart on every call: an add sent just before the login may arrive after it. */
function ownerOf(call: Call<never>): Owner {
  // `joinCarts` empties the guest's cart, so repeating the merge doesn't add its quantities twice.
  if (call.user) joinCarts(call.guest, call.owner);
  return call.owner;
}

/** Applies a change and responds with the whole cart. */
function changed<Body extends CartRequest>(
  call: Call<never, never, Body>,
  change: (body: Partial<Body>, type: CartKey) => void,
) {
  const body = call.body<Body>();
  // Resolved before the change, so that an unknown cart type is refused while the cart is still
  // untouched.
  const type = keyOf(body);
  change(body, type);
  return renderCart(call.owner, type, pricingContextOf(body));
}

export const routes = defineRoutes({
  'GET /api/trade/cart/query/count': (call) => ({
    quantity: sumOf(cartOf(ownerOf(call), keyOf(call.query)).lines, ({ quantity }) => quantity),
  }),
  'GET /api/trade/cart/query/render': (call) =>
    renderCart(ownerOf(call), keyOf(call.query), pricingContextOf(call.query)),
  'GET /api/trade/cart/query/partial-render': (call) => ({
    cartGroup: renderPromotion(
      call.owner,
      keyOf(call.query),
      Number(call.query.promotionActivityId),
      pricingContextOf(call.query),
    ),
  }),
  'POST /api/trade/cart/add': (call) => {
    const body = call.body();
    // Otherwise `keyOf` would return the plain offline key, and the lines would land in a cart
    // that belongs to no store.
    if (body.cartType === 'cart.type.offline' && !body.storeId) throw new Refusal(400, '请选择店铺');
    // Outside a store the last argument is `undefined`, and `addLines` falls back to `stockLeft`.
    addLines(call.owner, keyOf(body), listIn(body.lines), storeOf(body)?.stockOf);
    return true;
  },
  'POST /api/trade/cart/action/checked': (call) =>
    changed(call, ({ checkUpdateLines }, type) => {
      const wanted = new Map(
        listIn(checkUpdateLines).map(({ cartLineId, checked }) => [Number(cartLineId), checked === true]),
      );
      // Lines that the request doesn't name keep their tick. Only a literal `true` ticks a line.
      for (const line of cartOf(call.owner, type).lines) line.checked = wanted.get(line.id) ?? line.checked;
    }),
  'POST /api/trade/cart/action/update-quantity': (call) =>
    changed(call, ({ updateCartLines }, type) => {
      const maxQuantity = maxQuantityOfLine(pricingContextOf(call.body()));
      for (const line of listIn(updateCartLines)) setQuantity(cartOf(call.owner, type), line, maxQuantity);
    }),
  'POST /api/trade/cart/delete': (call) =>
    changed(call, ({ cartLineIds }, type) => {
      takeOut(call.owner, type, listIn(cartLineIds));
    }),
  'POST /api/trade/cart/delete/move-to-wish-list': (call) => {
    call.needUser();
    return changed(call, ({ cartLineIds }, type) => {
      // Each item goes to the front, so working backwards keeps the cart's order: lines A, B are
      // moved as B, then A, and end up as A, B.
      for (const { itemId } of takeOut(call.owner, type, listIn(cartLineIds)).toReversed())
        moveToFront(collectedItems(call.owner), itemId);
    });
  },
  'POST /api/trade/cart/action/activity-switch': (call) =>
    changed(call, ({ activitySwitchLines }, type) => {
      const { lines } = cartOf(call.owner, type);
      for (const { cartLineId, shopActivityId } of listIn(activitySwitchLines)) {
        const line = lines.find(({ id }) => id === Number(cartLineId));
        // An id that isn't among the line's candidates has no effect on the price: `priced` then
        // applies the first candidate.
        if (line) line.promotionId = Number(shopActivityId);
      }
    }),
  'POST /api/trade/cart/action/activity-operation': (call) =>
    changed(call, ({ promotionActivityId, selectedGiftSkuIdSet }, type) => {
      const rule = promotions.find(({ id }) => id === Number(promotionActivityId))?.rule;
      if (rule?.key !== 'emit.free.gift') throw new Refusal(400, '活动已结束');
      // Duplicates go before the count, so the same gift sent twice still fits a limit of 1.
      const chosen = [...new Set(listIn(selectedGiftSkuIdSet).map(Number))];
      if (chosen.length > rule.limit) throw new Refusal(400, `最多只能选择${rule.limit}件赠品`);
      // Replaces the earlier choice; an empty list deselects the gifts.
      cartOf(call.owner, type).gifts[Number(promotionActivityId)] = chosen;
    }),
});

export const onLogin: Hooks['onLogin'] = ({ guest, owner }) => joinCarts(guest, owner);
