import { beforeEach, expect, test, vi } from 'vitest';
import { Toast, runAsTap } from '../../kit';
import { createNavigator } from './navigator';
import { getCurrentScreen, initialState, routerReducer } from './state';
import type { NavigationAction, NavigationState } from './types';

let state: NavigationState;
let user: object | undefined;
/** Whether the store still has the user whose login may have expired. */
let isKnown: boolean;
let check: () => Promise<unknown>;
const steps: string[] = [];

const navigator = ({ hasStoredUser = true } = {}) =>
  createNavigator({
    getState: () => state,
    send: (action) => {
      state = routerReducer(state, action);
    },
    onStep: (action) => steps.push(action.type),
    needsLogin: (routeName) => ['Me', 'OrderList', 'LessonAudioPlay'].includes(routeName),
    opensOffline: (routeName) => ['Me', 'LessonAudioPlay'].includes(routeName),
    session: {
      user: () => user,
      check: () => check(),
      expire: () => {
        user = undefined;
      },
      askAgain: () => {
        if (isKnown) state = routerReducer(state, to('Login'));
        return isKnown;
      },
      hasStoredUser: async () => hasStoredUser,
    },
  });
const to = (routeName: string, params?: Record<string, unknown>): NavigationAction => ({
  type: 'Navigation/NAVIGATE',
  routeName,
  ...(params && { params }),
});
const now = () => getCurrentScreen(state);
const settle = () => vi.advanceTimersByTimeAsync(250);
const fails = (status?: number) => () =>
  Promise.reject(Object.assign(new Error(), { status, response: status && { body: { error: '系统繁忙' } } }));

beforeEach(() => {
  vi.useFakeTimers();
  state = initialState(['Index', 'Category', 'Me']);
  user = undefined;
  isKnown = false;
  check = async () => ({});
  steps.length = 0;
  return () => void vi.useRealTimers();
});

test('of two taps within the gate only the first takes its steps', async () => {
  const { dispatch } = navigator();
  runAsTap(() => {
    dispatch(to('Cart'));
    dispatch(to('Item', { itemId: '1' }));
  });
  runAsTap(() => dispatch(to('Item', { itemId: '2' })));
  expect([state.index, now().params]).toEqual([2, { itemId: '1' }]);
  await settle();
  runAsTap(() => dispatch(to('Item', { itemId: '2' })));
  expect(state.index).toBe(3);
});

test("the app's own steps and new parameters pass a closed gate, and don't close it", async () => {
  const { dispatch } = navigator();
  dispatch(to('Cart'));
  runAsTap(async () => {
    dispatch(to('Item', { itemId: '1' }));
    await Promise.resolve();
    dispatch(to('Item', { itemId: '2' }));
  });
  await Promise.resolve();
  runAsTap(() => dispatch({ type: 'Navigation/SET_PARAMS', key: now().key, params: { itemId: '3' } }));
  expect([state.index, now().params]).toEqual([3, { itemId: '3' }]);
});

test.each([
  ['signed in', async () => ({}), ['Item', 'OrderList'], 1],
  ['signed out', fails(401), ['Item', 'Login'], 1],
  ['a failing server', fails(500), ['Item', 'OrderList'], 0],
])('a reloaded guarded page shows at once, and waits for the user: %s', async (...row) => {
  const [, answer, expected, loads] = row;
  check = answer as typeof check;
  const stack = ['Item', 'OrderList'].map((routeName) => ({ key: routeName, routeName, params: { n: 1 } }));
  const { land, held } = navigator();
  land({ type: 'Navigation/RESTORE', tab: 'Me', stack });
  expect([now().routeName, held()?.key, steps]).toEqual(['OrderList', 'OrderList', []]);
  await settle();
  expect(state.routes.slice(1).map(({ routeName }) => routeName)).toEqual(expected);
  expect([held()?.hasFailed, steps.length]).toEqual([loads ? undefined : true, loads]);
  if (expected[1] === 'Login') expect(now().params).toEqual({ target: 'OrderList', params: { n: 1 } });
});

test.each([
  ['Login', ['OrderList', 'Login']],
  ['Item', ['Item']],
])('after a reload by a guest, a guarded page below %s leaves %j', async (top, expected) => {
  check = fails(401) as typeof check;
  const stack = ['OrderList', top].map((routeName) => ({ key: routeName, routeName }));
  navigator().land({ type: 'Navigation/RESTORE', tab: 'Index', stack });
  await settle();
  expect(state.routes.slice(1).map(({ routeName }) => routeName)).toEqual(expected);
});

test.each(['OrderList', 'LessonAudioPlay'])(
  '%s, whose login check has failed, stays at its address, and opens with the retry',
  async (routeName) => {
    check = fails() as typeof check;
    const { land, held } = navigator();
    land(to(routeName));
    await settle();
    check = async () => ({});
    held()!.retry();
    await settle();
    expect([now().routeName, held(), steps]).toEqual([routeName, undefined, ['Navigation/NAVIGATE']]);
  },
);

test('without an answer, a tab that is tapped on the site opens with the retry', async () => {
  check = fails() as typeof check;
  const { dispatch, held } = navigator();
  dispatch(to('Me'));
  await settle();
  expect([now().routeName, held()?.hasFailed, steps]).toEqual(['Me', true, []]);
  check = async () => (user = {});
  dispatch(to('Me'));
  await settle();
  expect([held(), steps]).toEqual([undefined, ['Navigation/NAVIGATE']]);
  // The login has to be confirmed again, but what is open stays.
  user = undefined;
  check = fails() as typeof check;
  dispatch(to('Me'));
  await settle();
  expect(held()).toBeUndefined();
});

test('a repeated step is dropped, unless the shopper has been elsewhere meanwhile', async () => {
  const { dispatch } = navigator();
  dispatch(to('Item', { itemId: '1' }));
  await settle();
  dispatch(to('Item', { itemId: '1' }));
  expect(state.index).toBe(1);
  await settle();
  dispatch({ type: 'Navigation/BACK' });
  await settle();
  dispatch(to('Item', { itemId: '1' }));
  expect(state.index).toBe(1);
  // The error handler goes home without going through the navigator.
  state = routerReducer(state, { type: 'Navigation/POP_TO_TOP' });
  await settle();
  dispatch(to('Item', { itemId: '1' }));
  expect(state.index).toBe(1);
});

test.each([
  ['signed in', async () => ({}), 'OrderList'],
  ['signed out', fails(401), 'Login'],
  ['a failing server', fails(500), 'Index'],
  ['no network', fails(), 'Index'],
])('a guarded screen, %s', async (_name, answer, expected) => {
  const toast = vi.spyOn(Toast, 'info').mockImplementation(() => {});
  check = answer as typeof check;
  navigator().dispatch(to('OrderList', { activeTabIndex: 1 }));
  await settle();
  expect(now().routeName).toBe(expected);
  if (expected === 'Login')
    expect(now().params).toEqual({ target: 'OrderList', params: { activeTabIndex: 1 } });
  expect(toast.mock.calls.length).toBe(expected === 'Index' ? 1 : 0);
  toast.mockRestore();
});

test('without a network, lessons on the device open for their stored user, and Back works', async () => {
  check = fails() as typeof check;
  navigator({ hasStoredUser: false }).dispatch(to('LessonAudioPlay'));
  await settle();
  expect(now().routeName).toBe('Index');
  const { dispatch } = navigator();
  dispatch(to('LessonAudioPlay'));
  await settle();
  expect(now().routeName).toBe('LessonAudioPlay');
  state = routerReducer(state, to('Me'));
  state = routerReducer(state, { type: 'Navigation/PUSH', routeName: 'Item' });
  dispatch({ type: 'Navigation/BACK' });
  await settle();
  expect(now().routeName).toBe('Me');
});

test.each([
  [401, false, 'Index'],
  [401, true, 'Login'],
  [500, false, 'OrderList'],
])('back onto a guarded screen shows it at once; a %s (user known: %s) leads to %s', async (...row) => {
  const [status, known, expected] = row;
  isKnown = known;
  check = fails(status) as typeof check;
  state = routerReducer(state, to('OrderList'));
  state = routerReducer(state, to('Item'));
  navigator().dispatch({ type: 'Navigation/BACK' });
  expect(now().routeName).toBe('OrderList');
  await settle();
  expect(now().routeName).toBe(expected);
});

test('a late login check opens nothing for a shopper who has gone on', async () => {
  let answer = () => {};
  check = () => new Promise<void>((resolve) => (answer = resolve));
  const { dispatch } = navigator();
  dispatch(to('OrderList'));
  dispatch(to('Item'));
  answer();
  await settle();
  expect(now().routeName).toBe('Item');
});

test.each([
  ['the open tab', [to('Index')]],
  ['a book, and Back', [to('Item'), { type: 'Navigation/BACK' } as const]],
])('a tap on a guarded tab is taken back by one on %s', async (_name, taps) => {
  let answer = () => {};
  check = () => new Promise<void>((resolve) => (answer = resolve));
  const { dispatch, pending } = navigator();
  for (const tap of [to('Me'), ...taps]) dispatch(tap);
  expect(pending()).toBeUndefined();
  answer();
  await settle();
  expect(now().routeName).toBe('Index');
});

test.each([
  ['on the home page, to which it has closed', 'OrderList', false],
  ['gone on to a book', 'Item', true],
])('tapped during the splash advertisement, a guarded screen finds the shopper %s', async (...row) => {
  const [, expected, hasGoneOn] = row;
  let answer = () => {};
  check = () => new Promise<void>((resolve) => (answer = resolve));
  const { dispatch } = navigator();
  dispatch(to('Advertisement'));
  dispatch({ ...to('OrderList'), preAction: { type: 'Navigation/BACK' } });
  dispatch({ type: 'Navigation/POP_TO_TOP' });
  if (hasGoneOn) dispatch(to('Item'));
  answer();
  await settle();
  expect([now().routeName, state.index]).toEqual([expected, 1]);
});

test('of two screens that wait for a login check, the one tapped last opens', async () => {
  const answers: (() => void)[] = [];
  check = () => new Promise<void>((resolve) => answers.push(resolve));
  const { dispatch, pending } = navigator();
  dispatch(to('OrderList'));
  dispatch(to('Me'));
  answers[0]!();
  await settle();
  expect([now().routeName, pending()]).toEqual(['Index', 'Me']);
  answers[1]!();
  await settle();
  expect([now().routeName, pending()]).toEqual(['Me', undefined]);
});

test("a screen's late step does nothing once the shopper has left; a covered screen closes on the return", async () => {
  const { dispatch, dispatchFrom } = navigator();
  dispatch(to('Login'));
  const { key } = now();
  dispatch(to('Item'));
  dispatchFrom(key, to('Cart'));
  dispatchFrom(key, { type: 'Navigation/BACK', key });
  expect(now().routeName).toBe('Item');
  dispatch({ type: 'Navigation/BACK' });
  expect(now().routeName).toBe('Login');
  await settle();
  expect(now().routeName).toBe('Index');
  dispatchFrom(key, to('Cart'));
  expect(now().routeName).toBe('Index');
  // On the site, the screen can be tapped until the next one has loaded.
  runAsTap(() => dispatchFrom(key, to('Cart')));
  expect(now().routeName).toBe('Cart');
});
