/*
 * Tests the cart model through a store whose `fetch` is replaced by a fake. Cart requests collect
 * in `asked` and stay open until the test answers or refuses them, so each race is played out step
 * by step: dispatch, wait for the request to be recorded, respond, then look at the state. Besides
 * `asked`, the tests share the cart's request queues, which belong to the module and outlive a
 * test's store.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { eventually } from '../../../test/eventually';
import { userModel } from '../../accounts/model';
import { commonModel } from '../../app/common/model';
import { agent } from '../../app/http/agent';
import { createShopStore } from '../../app/store/store';
import { clearStore } from '../../base/storage';
import type { CartAnswer, CartLine, CartType } from '../records';
import { linesOf, withChanges } from './lines';
import { cartModel } from './model';

const cartType: CartType = 'cart.type.mix';

/**
 * A cart request that is waiting for the test. `answer` and `refuse` resolve after the store has
 * had time to process the response, so assertions can follow at once.
 */
interface Asked {
  action: string;
  body: Record<string, unknown>;
  answer(cart: CartAnswer): Promise<void>;
  refuse(): Promise<void>;
}
let asked: Asked[] = [];
const actions = () => asked.map(({ action }) => action);
/** Resolves once pending promises have run and lazily loaded effects have arrived. */
const settled = () => vi.dynamicImportSettled();

/** A fake server that responds when the test says so. Count requests respond at once. */
const slowFetch = (address: string, { body, signal }: RequestInit = {}) => {
  const reply = (data: unknown, status = 200) =>
    new Response(JSON.stringify({ success: true, data }), {
      status,
      headers: { 'content-type': 'application/json' },
    });
  // Badge updates are answered here, so they neither appear in `asked` nor need an answer from a
  // test.
  if (!address.includes('/trade/cart/') || address.includes('/query/count')) return reply({ quantity: 7 });
  return new Promise<Response>((done, fail) => {
    // Rejects on abort as a real `fetch` does; without it a timed-out request would stay open.
    signal?.addEventListener('abort', () => fail(new Error('no answer')));
    const send = (response: Response) => {
      done(response);
      return settled();
    };
    // `action` is the last part of the path, without the query: `/trade/cart/render?x=1` gives
    // `render`.
    asked.push({
      action: /([\w-]+)(\?|$)/.exec(address)![1]!,
      body: body ? JSON.parse(String(body)) : {},
      answer: (cart) => send(reply(cart)),
      refuse: () => send(reply('不可以', 400)),
    });
  });
};

/** Lines as `id: quantity`, all checked. */
const cartOf = (quantities: Record<number, number>, unitRealPrice = 100, saving = 0): CartAnswer => {
  const lines = Object.entries(quantities).map(([id, quantity]) => ({
    groupType: 'LINE' as const,
    cartLine: { cartLineId: Number(id), quantity, checked: true, price: { unitRealPrice } } as CartLine,
  }));
  const shop = { groupType: 'SHOP' as const, cartShop: { shopId: 1, shopName: '' }, childGroups: lines };
  // The total doesn't depend on the lines, so a test can change either alone. A saving of -1 gives
  // 1001.
  return {
    cartGroup: { childGroups: [{ groupType: 'VALID', childGroups: [shop] }] },
    cartSummary: { summaryRealPrice: 1000 - saving },
  };
};

/**
 * Creates a store with a loaded cart. The request for that first load is taken out of `asked`, so
 * `asked[0]` is the first one that the test itself causes.
 */
async function shopper(start: Record<number, number> = { 1: 1, 2: 1 }) {
  const onError = vi.fn();
  const store = createShopStore({ extra: {}, onError });
  store.register([{ ...userModel, start: undefined }, { ...commonModel, start: undefined }, cartModel]);
  const { dispatch } = store;
  const loading = dispatch({ type: 'cart/onGetUserCart', payload: { cartType } });
  await eventually(() => expect(actions()).toEqual(['render']));
  await asked.pop()!.answer(cartOf(start));
  await loading;
  return {
    dispatch,
    onError,
    state: () => store.getState(),
    load: () => dispatch({ type: 'cart/onGetUserCart', payload: { cartType } }),
    want: (cartLineId: number, quantity: number) =>
      dispatch({
        type: 'cart/changeCartItemQuantity',
        payload: { cartType, updateCartLines: [{ cartLineId, quantity }] },
      }),
    settle: () => dispatch({ type: 'cart/settle', payload: { cartType } }),
    /** The quantities that the screen would show. */
    seen() {
      const { carts, changes } = store.getState().cart;
      const cart = carts[cartType];
      // Pending changes are laid over the stored cart, so a quantity is seen before the server
      // answers.
      const { valid } = linesOf(cart && withChanges(cart.cartGroup, changes));
      return Object.fromEntries(valid.map(({ cartLineId, quantity }) => [cartLineId, quantity]));
    },
  };
}

beforeAll(() => void vi.stubGlobal('fetch', slowFetch));
afterAll(() => void vi.unstubAllGlobals());
beforeEach(() => {
  asked = [];
});
/** Resolves leftover requests, which would block the next test's queue. Resolving them may add more. */
afterEach(async () => {
  // The loop also reaches requests that are added while it runs. `{}` has no lines and counts as a
  // failure, but the queue moves on after failures too.
  for (const { answer } of asked) await answer({});
});

test('quick taps show at once, become two requests, and end on the server’s number', async () => {
  const { want, seen, state } = await shopper();
  // All three are noted before the queue takes its first turn, so 4 is sent and 2 and 3 never are.
  const taps = [want(1, 2), want(1, 3), want(1, 4)];
  expect(seen()).toEqual({ 1: 4, 2: 1 });
  await settled();
  expect(asked).toMatchObject([{ body: { updateCartLines: [{ cartLineId: 1, quantity: 4 }] } }]);
  // These come while 4 is under way. Its answer confirms just the 4, so the 6 stays pending, keeps
  // showing and goes out next.
  taps.push(want(1, 5), want(1, 6));
  await asked[0]!.answer(cartOf({ 1: 4, 2: 1 }));
  expect(seen()).toEqual({ 1: 6, 2: 1 });
  expect(asked).toMatchObject([{}, { body: { updateCartLines: [{ cartLineId: 1, quantity: 6 }] } }]);
  // The server's quantities win.
  await asked[1]!.answer(cartOf({ 1: 5, 2: 1 }));
  // Five taps take five turns in the queue. Two send a request, and the other three find nothing
  // left and resolve.
  await Promise.all(taps);
  expect(seen()).toEqual({ 1: 5, 2: 1 });
  expect(asked).toHaveLength(2);
  expect(state().cart.changes).toEqual({});
});

test('an answer asked for before a change never undoes it', async () => {
  const { load, want, seen } = await shopper();
  void load();
  // Queued behind the load, so it isn't sent until that is answered. The old quantity of 1 arrives
  // while the 3 is still pending and stays hidden beneath it.
  void want(1, 3);
  await settled();
  expect(actions()).toEqual(['render']);
  await asked[0]!.answer(cartOf({ 1: 1, 2: 1 }));
  expect(seen()).toEqual({ 1: 3, 2: 1 });
  await asked[1]!.answer(cartOf({ 1: 3, 2: 1 }));
  expect(seen()).toEqual({ 1: 3, 2: 1 });
});

test('a refused change is off, is told once, and takes no other with it', async () => {
  const { want, seen, onError, state } = await shopper();
  const refused = want(1, 9);
  // Noted in time for the first turn of the queue, which sends one request for each line.
  const other = want(2, 2);
  await settled();
  await asked[0]!.refuse();
  expect(seen()).toEqual({ 1: 1, 2: 2 });
  await asked[1]!.answer(cartOf({ 1: 1, 2: 2 }));
  await expect(refused).rejects.toThrow('不可以');
  // Its quantity went out in the turn of `refused`, so its own turn has nothing to send and it
  // resolves.
  await other;
  expect(seen()).toEqual({ 1: 1, 2: 2 });
  expect(onError).toHaveBeenCalledTimes(1);
  // The reason for the refusal may show in the cart, so it is fetched again.
  expect(actions()).toEqual(['update-quantity', 'update-quantity', 'render']);
  void want(2, 3);
  await asked[2]!.answer(cartOf({ 1: 5 }));
  expect(seen()).toEqual({ 1: 5 });
  expect(state().cart.changes).toEqual({});
});

test('a request that is never answered doesn’t hold up the rest for good', async () => {
  const { want, seen } = await shopper();
  // Lets the app's time limit pass without a real wait. The abort then makes the fake `fetch` fail
  // with `no answer`.
  vi.useFakeTimers();
  const hanging = want(1, 5);
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  await expect(hanging).rejects.toThrow('no answer');
  expect(seen()).toEqual({ 1: 1, 2: 1 });
  // The `render` request shows that the queue has moved on.
  expect(actions()).toEqual(['update-quantity', 'render']);
});

test('deleted lines are gone at once, and back when the server refuses', async () => {
  const { dispatch, seen } = await shopper();
  const deleting = dispatch({ type: 'cart/deleteCartItem', payload: { cartType, cartLineIds: [1] } });
  // Checked before the request has even gone out: the mark in `changes` is enough to hide the
  // line.
  expect(seen()).toEqual({ 2: 1 });
  await settled();
  await asked[0]!.refuse();
  await expect(deleting).rejects.toThrow('不可以');
  expect(seen()).toEqual({ 1: 1, 2: 1 });
});

test.each([
  ['cart/deleteSelectedCartItem', 'delete'],
  ['cart/addSelectedToWishList', 'move-to-wish-list'],
] as const)('%s takes out the lines that are picked in edit mode', async (type, action) => {
  const { dispatch, seen } = await shopper({ 1: 1, 2: 1, 3: 1 });
  await dispatch({ type: 'cart/selectAllInEdit', payload: { cartType, checked: true } });
  dispatch({ type: 'cart/changeCheckedInEdit', payload: { lineIds: [2], checked: false } });
  void dispatch({ type, payload: { cartType } });
  await eventually(() => expect(asked).toMatchObject([{ action, body: { cartLineIds: [1, 3] } }]));
  expect(seen()).toEqual({ 2: 1 });
});

test('"select all" sends every valid line', async () => {
  const { dispatch } = await shopper();
  void dispatch({ type: 'cart/selectAll', payload: { cartType, checked: false } });
  const checkUpdateLines = [1, 2].map((cartLineId) => ({ cartLineId, checked: false }));
  // The ticks of both lines travel in one request, unlike quantities.
  await eventually(() => expect(asked).toMatchObject([{ body: { checkUpdateLines } }]));
});

test('after a logout nothing more is sent, and nothing that comes late is shown', async () => {
  const { dispatch, want, state } = await shopper();
  const changes = [want(1, 2), want(2, 3)];
  await settled();
  void want(1, 3);
  dispatch({ type: 'user/resetDataAfterLogout', payload: {} });
  await asked[0]!.answer(cartOf({ 1: 2, 2: 1 }));
  // An overtaken change ends quietly with undefined, so these resolve instead of rejecting.
  await Promise.all(changes);
  expect(asked).toHaveLength(1);
  expect(state().cart).toMatchObject({ carts: {}, changes: {}, checkedLineIdsInEdit: [] });
});

test('a change that a newer login has overtaken is told as failed, and asks for no login', async () => {
  const { dispatch, want, seen } = await shopper();
  // An answer with `isLogin: false` is an error just when the store holds a user's id.
  await dispatch({ type: 'user/baseUser', payload: { baseUser: { id: 7 } } });
  const wanted = want(1, 5);
  await settled();
  // Starts a new visit while the change is under way, which makes its answer outdated.
  agent.newVisit();
  await asked.pop()!.answer({ isLogin: false });
  await expect(wanted).rejects.toMatchObject({ response: { isOutdated: true } });
  // The change was taken out by `pop`, so what remains is the refetch. A failure that really
  // called for a login would not cause one.
  expect(actions()).toEqual(['render']);
  expect(seen()).toEqual({ 1: 1, 2: 1 });
});

test('an order waits for what is still in a field, and for the server to agree', async () => {
  const { dispatch, settle, want } = await shopper();
  // Noted but not sent, so it is up to `settle` to send it.
  dispatch({ type: 'cart/noteChanges', payload: { changes: { 1: { quantity: 12 } } } });
  const agreed = settle();
  await settled();
  expect(asked).toMatchObject([{ body: { updateCartLines: [{ cartLineId: 1, quantity: 12 }] } }]);
  await asked[0]!.answer(cartOf({ 1: 12, 2: 1 }));
  expect(linesOf((await agreed)?.cartGroup).valid[0]).toMatchObject({ quantity: 12 });

  // Its request is `asked[1]`, directly after the first change: `settle` took the cart from that
  // answer and didn't fetch it again.
  void want(1, 20);
  await settled();
  // The request that fails belongs to `want`. `settle` has nothing of its own to send and learns
  // of the failure through the count.
  const disagreed = settle();
  await asked[1]!.refuse();
  expect(await disagreed).toBeUndefined();
});

// Each row gives the cart that the server returns at checkout. A unit price of 101 instead of 100
// changes the compared lines; the ended promotion leaves them alone and shows just in the total,
// 1001 instead of 1000.
test.each([
  ['nothing has changed', cartOf({ 1: 1, 2: 1 }), true],
  ['a line has gone', cartOf({ 1: 1 }), false],
  ['another device wants more', cartOf({ 1: 2, 2: 1 }), false],
  ['a price has risen', cartOf({ 1: 1, 2: 1 }, 101), false],
  ['a promotion has ended', cartOf({ 1: 1, 2: 1 }, 100, -1), false],
])('what is ordered is what the shopper has seen: %s', async (_, now, isOrdered) => {
  const { settle } = await shopper();
  const agreed = settle();
  await settled();
  // With no change to send, `settle` must still fetch the cart before it can agree.
  expect(actions()).toEqual(['render']);
  await asked[0]!.answer(now);
  expect(!!(await agreed)).toBe(isOrdered);
});

test('the region changes together with the cart for it, or not at all', async () => {
  const { dispatch, state } = await shopper();
  const region = { divisionIds: '540000,540100,540102', divisionNames: '西藏,拉萨市,城关区' };
  // Test files share the device's storage, where the region is kept.
  onTestFinished(async () => {
    for (const key of Object.keys(region)) await clearStore(key);
  });
  const before = state().common.divisionIds;
  const failing = dispatch({ type: 'cart/setAddress', payload: { cartType, ...region } });
  await settled();
  await asked[0]!.refuse();
  await expect(failing).rejects.toThrow('不可以');
  expect(state().common.divisionIds).toBe(before);

  // This attempt becomes `asked[1]`: a refused change of region, unlike a refused change of lines,
  // isn't followed by a refetch.
  const changing = dispatch({ type: 'cart/setAddress', payload: { cartType, ...region } });
  await settled();
  await asked[1]!.answer(cartOf({ 2: 1 }));
  await changing;
  expect(state().common).toMatchObject(region);
  expect(state().cart.carts[cartType]).toMatchObject({ divisionIds: region.divisionIds });
});

test('a region that is chosen elsewhere meanwhile wins over a late one', async () => {
  const { dispatch, state } = await shopper();
  // The names of the late region are never stored, so one key is enough to clear.
  onTestFinished(() => clearStore('divisionIds'));
  const payload = { cartType, divisionIds: '540000,540100,540102', divisionNames: '西藏,拉萨市,城关区' };
  const late = dispatch({ type: 'cart/setAddress', payload });
  await settled();
  // Arrives while the first region's request is under way, so that region is no longer applied to
  // the app.
  await dispatch({ type: 'common/setDivisionIds', payload: { divisionIds: '31,32,33' } });
  await asked[0]!.answer(cartOf({ 2: 1 }));
  // The second request is the refetch for the region that won. It replaces the cart that the first
  // answer brought.
  await asked[1]!.answer(cartOf({ 1: 1 }));
  await late;
  expect(state().common.divisionIds).toBe('31,32,33');
  expect(state().cart.carts[cartType]).toMatchObject({ divisionIds: '31,32,33' });
});

test('an empty answer to the count is an empty cart', async () => {
  const { dispatch, state } = await shopper();
  // This stub stays until `afterAll`, so tests that need `slowFetch` must come before this one.
  vi.stubGlobal('fetch', async () => Response.json({ success: true, data: null }));
  await dispatch({ type: 'cart/getCartCount', payload: { cartType } });
  expect(state().cart.cartCount[cartType]).toBe(0);
});
