import type { EffectContext } from '../../app/store/model';
import type { CartAnswer, CartState, CartType, LineChange, LineChanges } from '../records';
import * as services from '../services';
import type { CartPlace } from '../services';
import { linesOf } from './lines';

// How the cart that the shopper sees and the one that the server keeps stay the same.

export type Context = EffectContext<CartState>;

/** The last request of each cart, and in whose visit it was made. */
const turns = new Map<CartType, { visit: number; turn: Promise<unknown> }>();

/**
 * The requests of a cart go out one after another: so the server does them in the shopper's order, and the last
 * answer is also how the cart is now.
 */
function enqueue<T>(visit: number, cartType: CartType, step: () => Promise<T>): Promise<T> {
  const last = turns.get(cartType);
  const turn = (last?.visit === visit ? last.turn : Promise.resolve()).then(step, step);
  turns.set(cartType, { visit, turn });
  return turn;
}

/** Requests wait for each other, so none may hang. */
const REQUEST_TIMEOUT_MS = 20_000;
const withTimeout = <T>(request: Promise<T>) =>
  new Promise<T>((done, fail) => {
    const timer = setTimeout(() => fail(new Error('no answer in time')), REQUEST_TIMEOUT_MS);
    request.then(done, fail).finally(() => clearTimeout(timer));
  });

let failures = 0;
/** How many changes have failed so far. Whoever waits for several learns by it that one did. */
export const failuresUntilNow = () => failures;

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
  const answer = await withTimeout(ask({ cartType, divisionIds }));
  if (isOver()) return undefined;
  const { cartGroup, cartSummary } = answer;
  if (cartGroup && cartSummary) {
    const payload = { cartType, cartGroup, cartSummary, divisionIds, answered };
    dispatch({ type: 'cart/setCartData', payload });
  }
  return answer;
}

export const enqueueRequest = (context: Context, request: Request, step = renew) => {
  const { visit } = context.shop().user;
  return enqueue(visit, request.cartType, () => step(context, visit, request));
};
/** How the cart is now. */
export const refetchCart = (context: Context, cartType: CartType) =>
  enqueueRequest(context, { cartType, ask: (place) => services.getUserCart(place) });

/** Asks for a change, within a turn. */
async function change(context: Context, visit: number, request: Request) {
  try {
    return await renew(context, visit, request);
  } catch (failure) {
    failures++;
    const { cartType, changes = {} } = request;
    context.dispatch({ type: 'cart/dropChanges', payload: { changes } });
    // The cart isn't what the app took it for; or it has changed, and only the answer got lost.
    if (visit === context.shop().user.visit) void refetchCart(context, cartType).catch(() => {});
    throw failure;
  }
}
export const enqueueChange = (context: Context, request: Request) => enqueueRequest(context, request, change);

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

export const changesOf = <Line extends { cartLineId: number }>(
  lines: readonly Line[],
  change: (line: Line) => LineChange,
): LineChanges => Object.fromEntries(lines.map((line) => [line.cartLineId, change(line)]));

/**
 * Several taps in a row become one request, as soon as the one before has been answered. Resolves with whether
 * there was anything to send.
 */
export function sendChanges(context: Context, cartType: CartType) {
  const { visit } = context.shop().user;
  return enqueue(visit, cartType, async () => {
    // There and back again: the server has it already.
    const { valid } = linesOf(context.state().carts[cartType]?.cartGroup);
    const known = changesOf(valid, ({ checked, quantity }) => ({ checked, quantity }));
    context.dispatch({ type: 'cart/dropChanges', payload: { changes: known } });
    const requests = unsent(context.state(), cartType);
    let failure: unknown;
    for (const request of requests)
      await change(context, visit, request).catch((error: unknown) => (failure ??= error));
    if (failure) throw failure;
    return requests.length > 0;
  });
}
