import { defineEffects } from '../../app/hub';
import type { EffectContext } from '../../app/store/model';
import { Toast } from '../../kit';
import type { CartAnswer, CartState, CartType, LineChange, LineChanges } from '../records';
import * as services from '../services';
import type { CartPlace } from '../services';
import { linesOf, withChanges } from './lines';

type Context = EffectContext<CartState>;

/** The last request of each cart, and in whose visit it was made. */
const turns = new Map<CartType, { visit: number; turn: Promise<unknown> }>();

/**
 * The requests of a cart go out one after another: so the server does them in the shopper's order, and the last
 * answer is also how the cart is now.
 */
function inTurn<T>(visit: number, cartType: CartType, step: () => Promise<T>): Promise<T> {
  const last = turns.get(cartType);
  const turn = (last?.visit === visit ? last.turn : Promise.resolve()).then(step, step);
  turns.set(cartType, { visit, turn });
  return turn;
}

/** Requests wait for each other, so none may hang. */
const patience = 20_000;
const inTime = <T>(request: Promise<T>) =>
  new Promise<T>((done, fail) => {
    const timer = setTimeout(() => fail(new Error('no answer in time')), patience);
    request.then(done, fail).finally(() => clearTimeout(timer));
  });

/** How many changes have failed. Whoever waits for several learns by it that one did. */
let failures = 0;

interface Request {
  cartType: CartType;
  ask(place: CartPlace): Promise<CartAnswer>;
  /** The changes that the answer holds, or that are off when there is none. */
  changes?: LineChanges;
  divisionIds?: string;
}

/** Asks for the new cart and keeps it, within a turn. */
async function renew({ shop, dispatch }: Context, visit: number, request: Request) {
  const { cartType, ask, changes: answered, divisionIds = shop().common.divisionIds } = request;
  // Whoever has left meanwhile: their cart is neither changed nor shown to the next.
  const isOver = () => visit !== shop().user.visit;
  if (isOver()) return undefined;
  const answer = await inTime(ask({ cartType, divisionIds }));
  if (isOver()) return undefined;
  const { cartGroup, cartSummary } = answer;
  if (cartGroup && cartSummary) {
    const payload = { cartType, cartGroup, cartSummary, divisionIds, answered };
    dispatch({ type: 'cart/setCartData', payload });
  }
  return answer;
}

const renewInTurn = (context: Context, request: Request, step = renew) => {
  const { visit } = context.shop().user;
  return inTurn(visit, request.cartType, () => step(context, visit, request));
};
const look = (context: Context, cartType: CartType) =>
  renewInTurn(context, { cartType, ask: (place) => services.getUserCart(place) });

/** Asks for a change, within a turn. */
async function change(context: Context, visit: number, request: Request) {
  try {
    return await renew(context, visit, request);
  } catch (failure) {
    failures++;
    const { cartType, changes = {} } = request;
    context.dispatch({ type: 'cart/dropChanges', payload: { changes } });
    // The cart isn't what the app took it for; or it has changed, and only the answer got lost.
    if (visit === context.shop().user.visit) void look(context, cartType).catch(() => {});
    throw failure;
  }
}
const changeInTurn = (context: Context, request: Request) => renewInTurn(context, request, change);

/** What the shopper wants of the lines and the server doesn't know yet. */
function unsent({ carts, changes }: CartState, cartType: CartType): Request[] {
  const checkUpdateLines: { cartLineId: number; checked: boolean }[] = [];
  const requests: Request[] = [];
  for (const { cartLineId, ...line } of linesOf(carts[cartType]?.cartGroup).valid) {
    const { checked = line.checked, quantity = line.quantity, gone } = changes[cartLineId] ?? {};
    if (gone) continue;
    if (checked !== line.checked) checkUpdateLines.push({ cartLineId, checked });
    // One by one: a refused line must not take the others with it.
    if (quantity !== line.quantity)
      requests.push({
        cartType,
        changes: { [cartLineId]: { quantity } },
        ask: (place) => services.modifyItemQuantity(place, [{ cartLineId, quantity }]),
      });
  }
  if (checkUpdateLines.length)
    requests.push({
      cartType,
      changes: changesOf(checkUpdateLines, ({ checked }) => ({ checked })),
      ask: (place) => services.changeItemChecked(place, checkUpdateLines),
    });
  return requests;
}

const changesOf = <Line extends { cartLineId: number }>(
  lines: readonly Line[],
  change: (line: Line) => LineChange,
): LineChanges => Object.fromEntries(lines.map((line) => [line.cartLineId, change(line)]));

const validLines = ({ state }: Context, cartType: CartType) =>
  linesOf(state().carts[cartType]?.cartGroup).valid;

/**
 * Several taps in a row become one request, as soon as the one before has been answered. Resolves with whether
 * there was anything to send.
 */
function sendChanges(context: Context, cartType: CartType) {
  const { visit } = context.shop().user;
  return inTurn(visit, cartType, async () => {
    // There and back again: the server has it already.
    const known = changesOf(validLines(context, cartType), ({ checked, quantity }) => ({
      checked,
      quantity,
    }));
    context.dispatch({ type: 'cart/dropChanges', payload: { changes: known } });
    const requests = unsent(context.state(), cartType);
    let failure: unknown;
    for (const request of requests)
      await change(context, visit, request).catch((error: unknown) => (failure ??= error));
    if (failure) throw failure;
    return requests.length > 0;
  });
}

/** What would be ordered now, and at which prices. */
const orderIn = (context: Context, cartType: CartType) => {
  const cart = context.state().carts[cartType]?.cartGroup;
  return linesOf(cart && withChanges(cart, context.state().changes))
    .valid.filter(({ checked }) => checked)
    .map(({ cartLineId, quantity, price }) => `${cartLineId}: ${quantity}×${price.unitRealPrice}`)
    .join();
};

const latestCount = new Map<CartType, object>();
let latestQuery: object | undefined;

export const effects = defineEffects('cart', {
  async getCartCount({ payload: { cartType } }, { dispatch, shop }) {
    // The cart of a store has no badge.
    if (cartType === 'cart.type.offline') return;
    const { visit } = shop().user;
    const request = {};
    latestCount.set(cartType, request);
    const { quantity } = await services.getCartCount(cartType);
    if (latestCount.get(cartType) === request && visit === shop().user.visit)
      dispatch({ type: 'cart/setCartCount', payload: { cartType, quantity } });
  },

  async onGetUserCart({ payload: { cartType, forceLogin } }, context) {
    const ask = (place: CartPlace) => services.getUserCart(place, forceLogin);
    const answer = await renewInTurn(context, { cartType, ask });
    recount(context, cartType);
    return answer;
  },

  async addToCart({ payload: { cartType, lines, refresh } }, context) {
    const answer = await services.addToCart(cartType, lines);
    if (refresh) void context.dispatch({ type: 'cart/onGetUserCart', payload: { cartType } });
    else recount(context, cartType);
    return answer;
  },

  async setAddress({ payload: { cartType, divisionIds, divisionNames } }, context) {
    const { dispatch } = context;
    await renewInTurn(context, {
      cartType,
      divisionIds,
      async ask(place) {
        const answer = await services.getUserCart(place);
        await Promise.all([
          dispatch({ type: 'common/setDivisionIds', payload: { divisionIds } }),
          dispatch({ type: 'common/setDivisionNames', payload: { divisionNames } }),
        ]);
        return answer;
      },
    });
  },

  async changeCartItemChecked({ payload: { cartType, checkUpdateLines } }, context) {
    const changes = changesOf(checkUpdateLines, ({ checked }) => ({ checked }));
    context.dispatch({ type: 'cart/noteChanges', payload: { changes } });
    await sendChanges(context, cartType);
  },

  async changeCartItemQuantity({ payload: { cartType, updateCartLines } }, context) {
    const changes = changesOf(updateCartLines, ({ quantity }) => ({ quantity }));
    context.dispatch({ type: 'cart/noteChanges', payload: { changes } });
    if (await sendChanges(context, cartType)) recount(context, cartType);
  },

  deleteCartItem: ({ payload: { cartType, cartLineIds } }, context) =>
    takeOut(context, cartType, cartLineIds, services.deleteItem),
  addToWishList: ({ payload: { cartType, cartLineIds } }, context) =>
    takeOut(context, cartType, cartLineIds, services.addToWishList),

  async onChangeShopPromotion({ payload: { cartType, activitySwitchLines } }, context) {
    const ask = (place: CartPlace) => services.changeShopPromotion(place, activitySwitchLines);
    await changeInTurn(context, { cartType, ask });
  },

  async settle({ payload: { cartType } }, context) {
    const cart = () => context.state().carts[cartType];
    const wanted = orderIn(context, cartType);
    const known = cart();
    const failuresBefore = failures;
    await sendChanges(context, cartType);
    // The shopper has been told.
    if (failures !== failuresBefore) return undefined;
    const sum = cart()?.cartSummary.summaryRealPrice;
    // Prices, promotions and stock have a life of their own, and the cart may be open elsewhere.
    if (cart() === known) await look(context, cartType);
    if (wanted === orderIn(context, cartType) && sum === cart()?.cartSummary.summaryRealPrice) return cart();
    Toast.info('商品有变化，请确认后再结算');
    return undefined;
  },

  async cartQueryActivity({ payload: { cartType, promotionActivityId } }, { put, shop }) {
    const request = {};
    latestQuery = request;
    const { divisionIds } = shop().common;
    const answer = await services.cartQueryPartial({ cartType, divisionIds }, promotionActivityId);
    if (latestQuery === request) put({ activityCartData: answer.cartGroup });
  },

  async activityOperation({ payload: { cartType, ...gifts } }, context) {
    await changeInTurn(context, {
      cartType,
      async ask(place) {
        await services.activityOperation(place, gifts);
        return services.getUserCart(place);
      },
    });
  },
});

const recount = ({ dispatch }: Context, cartType: CartType) =>
  void dispatch({ type: 'cart/getCartCount', payload: { cartType } });

async function takeOut(
  context: Context,
  cartType: CartType,
  cartLineIds: readonly number[],
  ask: (place: CartPlace, cartLineIds: readonly number[]) => Promise<CartAnswer>,
) {
  const gone = Object.fromEntries(cartLineIds.map((id) => [id, { gone: true }]));
  context.dispatch({ type: 'cart/noteChanges', payload: { changes: gone } });
  // With all else that was wanted of these lines: they leave, or come back as the server has them.
  const noted = context.state().changes;
  const changes = Object.fromEntries(cartLineIds.map((id) => [id, noted[id]!]));
  await changeInTurn(context, { cartType, changes, ask: (place) => ask(place, cartLineIds) });
  recount(context, cartType);
}
