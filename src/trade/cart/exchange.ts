import { required } from '../../app/hub';
import type { EffectContext } from '../../app/store/model';
import type { CartAnswer, CartState, CartType, LineChange, LineChanges } from '../records';
import * as services from '../services';
import type { CartPlace } from '../services';
import { IN_STORE } from './kinds';
import { linesOf } from './lines';

// Keeps the cart on the screen in step with the server's.

export type Context = EffectContext<CartState>;

/** The last request of each cart, and under which login it was made. */
const queues = new Map<CartType, { login: number; request: Promise<unknown> }>();

/**
 * The requests of a cart go out one after another: so the server does them in the shopper's order, and the last
 * answer is also how the cart is now.
 */
function enqueue<T>({ login }: Context, cartType: CartType, step: () => Promise<T>): Promise<T> {
  const last = queues.get(cartType);
  const request = (last?.login === login ? last.request : Promise.resolve()).then(step, step);
  queues.set(cartType, { login, request });
  return request;
}

let failures = 0;
/** How many changes have failed so far. A caller that waits for several compares it before and after. */
export const failuresUntilNow = () => failures;

interface Request {
  cartType: CartType;
  ask(place: CartPlace): Promise<CartAnswer>;
  /** The changes that this request carries; they are dropped if it fails. */
  changes?: LineChanges;
  divisionIds?: string;
  /** The selected store's unless given. */
  storeId?: number;
}

/** Asks for the new cart and keeps it. */
async function renew({ shop, dispatch, isCurrent }: Context, request: Request) {
  const { cartType, ask, changes: answered, divisionIds = shop().common.divisionIds } = request;
  // After a logout, the former user's cart is neither changed nor shown.
  if (!isCurrent()) return undefined;
  const storeId = request.storeId ?? shop().store?.selectStore.id;
  const answer = required(await ask({ cartType, divisionIds, storeId }));
  if (!isCurrent()) return undefined;
  const { cartGroup, cartSummary } = answer;
  if (cartGroup && cartSummary) {
    const payload = { cartType, cartGroup, cartSummary, divisionIds, storeId, answered };
    dispatch({ type: 'cart/setCartData', payload });
  } else if (cartGroup || answer.isLogin !== false) {
    // Only a guest who has to sign in first is sent no cart.
    throw new Error('[cart] an answer without its lines or its summary');
  }
  return answer;
}

export const enqueueRequest = (context: Context, request: Request, step = renew) => {
  return enqueue(context, request.cartType, () => step(context, request));
};
/** Fetches the cart as it is now. */
export const refetchCart = (context: Context, cartType: CartType) =>
  enqueueRequest(context, { cartType, ask: (place) => services.getUserCart(place) });

/** Asks for a change. */
async function change(context: Context, request: Request) {
  try {
    // A change is for the store whose lines the shopper saw, though another may be selected by now.
    const storeId = request.cartType === IN_STORE ? context.state().carts[IN_STORE]?.storeId : undefined;
    return await renew(context, { ...request, storeId });
  } catch (failure) {
    failures++;
    const { cartType, changes = {} } = request;
    context.dispatch({ type: 'cart/dropChanges', payload: { changes } });
    // The app's cart was out of date, or the change was made and only its answer got lost.
    if (context.isCurrent()) void refetchCart(context, cartType).catch(() => {});
    throw failure;
  }
}
export const enqueueChange = (context: Context, request: Request) => enqueueRequest(context, request, change);

/** The shopper's changes that the server doesn't know yet. */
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

export const changesOf = <Line extends { cartLineId: number }>(
  lines: readonly Line[],
  change: (line: Line) => LineChange,
): LineChanges => Object.fromEntries(lines.map((line) => [line.cartLineId, change(line)]));

/**
 * Several taps in a row become one request, as soon as the one before has been answered. Resolves with whether
 * there was anything to send.
 */
export function sendChanges(context: Context, cartType: CartType) {
  return enqueue(context, cartType, async () => {
    // Changed and changed back: the server has this value already.
    const { valid } = linesOf(context.state().carts[cartType]?.cartGroup);
    const known = changesOf(valid, ({ checked, quantity }) => ({ checked, quantity }));
    context.dispatch({ type: 'cart/dropChanges', payload: { changes: known } });
    const requests = unsent(context.state(), cartType);
    let failure: unknown;
    for (const request of requests)
      await change(context, request).catch((error: unknown) => (failure ??= error));
    if (failure) throw failure;
    return requests.length > 0;
  });
}
