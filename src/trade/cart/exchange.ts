import { ignoreFailure, required } from '../../app/hub';
import { isSignedOut, signedOutError, type ApiError } from '../../app/http/answer';
import { responseOf } from '../../app/http/endpoints';
import type { EffectContext } from '../../app/store/model';
import type { CartAnswer, CartState, CartType, LineChange, LineChanges } from '../records';
import * as services from '../services';
import type { CartPlace } from '../services';
import { IN_STORE } from './kinds';
import { linesOf } from './lines';

// Keeps the displayed cart in sync with the server's.

export type Context = EffectContext<CartState>;

/** Each cart's last request, and the login under which it was made. */
const queues = new Map<CartType, { login: number; request: Promise<unknown> }>();

/**
 * A cart's requests are sent one at a time, so that the server applies them in the shopper's order and the
 * last response is the current cart.
 */
function enqueue<T>({ login }: Context, cartType: CartType, step: () => Promise<T>): Promise<T> {
  const last = queues.get(cartType);
  const request = (last?.login === login ? last.request : Promise.resolve()).then(step, step);
  queues.set(cartType, { login, request });
  return request;
}

let failures = 0;
/** How many changes have failed so far. A caller that waits for several compares it before and after. */
export const failureCount = () => failures;

interface Request {
  cartType: CartType;
  ask(place: CartPlace): Promise<CartAnswer>;
  /** The changes that this request carries; they are dropped if it fails. */
  changes?: LineChanges;
  divisionIds?: string;
  /** Defaults to the selected store. */
  storeId?: number;
}

/** Sends a request and stores the cart from its response. */
async function sendAndStore({ shop, dispatch, isCurrent }: Context, request: Request) {
  const { cartType, ask, changes: answered, divisionIds = shop().common.divisionIds } = request;
  // After a logout, the previous user's cart is neither changed nor shown.
  if (!isCurrent()) return undefined;
  const storeId = request.storeId ?? shop().store?.selectStore.id;
  const answer = required(await ask({ cartType, divisionIds, storeId }));
  if (!isCurrent()) return undefined;
  // The cart of a guest: it must not replace that of a user whose login has expired.
  if (answer.isLogin === false && shop().user.baseUser.id !== undefined)
    throw signedOutError(responseOf(answer));
  const { cartGroup, cartSummary, isLogin } = answer;
  if (cartGroup && cartSummary) {
    const payload = { cartType, cartGroup, cartSummary, isLogin, divisionIds, storeId, answered };
    dispatch({ type: 'cart/setCartData', payload });
  } else if (cartGroup || answer.isLogin !== false) {
    // The response may lack a cart only for a guest who has to sign in first.
    throw new Error('[cart] an answer without its lines or its summary');
  }
  return answer;
}

export const enqueueRequest = (context: Context, request: Request, step = sendAndStore) => {
  return enqueue(context, request.cartType, () => step(context, request));
};
export const refetchCart = (context: Context, cartType: CartType) =>
  enqueueRequest(context, { cartType, ask: (place) => services.getUserCart(place) });

/** Sends a change. On failure, rolls it back and refetches the cart. */
async function change(context: Context, request: Request) {
  try {
    // A change is for the store whose lines the shopper saw, though another may be selected by now.
    const storeId = request.cartType === IN_STORE ? context.state().carts[IN_STORE]?.storeId : undefined;
    return await sendAndStore(context, { ...request, storeId });
  } catch (failure) {
    failures++;
    const { cartType, changes = {} } = request;
    context.dispatch({ type: 'cart/dropChanges', payload: { changes } });
    // Refetch: the app's cart was stale, or the change was applied and only the response was lost.
    // Only the change's own failure is shown.
    const needsLogin = isSignedOut(failure) && !(failure as ApiError).response?.isOutdated;
    if (context.isCurrent() && !needsLogin) void refetchCart(context, cartType).catch(ignoreFailure);
    throw failure;
  }
}
export const enqueueChange = (context: Context, request: Request) => enqueueRequest(context, request, change);

/** The requests for the shopper's changes that haven't been sent yet. */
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
 * Sends the pending changes after the previous request completes, so several quick taps become one request.
 * Resolves with whether there was anything to send.
 */
export function sendChanges(context: Context, cartType: CartType) {
  return enqueue(context, cartType, async () => {
    // Drop the changes that match the server's values (changed, then changed back).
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
