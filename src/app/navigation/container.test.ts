/*
 * Tests the navigator together with the real `routerReducer`, keeping the state in a module
 * variable instead of a store. A test dispatches steps, lets fake time pass and then looks at the
 * current screen. The variables are shared with the navigator's options and reset before each
 * test, and a test assigns `check` to choose how the login check ends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Toast } from '../../kit';
import { createNavigator } from './container';
import { getCurrentScreen, initialState, routerReducer } from './state';
import type { NavigationAction, NavigationState } from './types';

let state: NavigationState;
let user: object | undefined;
let check: () => Promise<unknown>;
const steps: string[] = [];

const navigator = () =>
  createNavigator({
    getState: () => state,
    // Must update `state` synchronously: the navigator calls `getState` right after `send` to
    // remember the result and compare it with the next step's starting state.
    send: (action) => {
      state = routerReducer(state, action);
    },
    onStep: (action) => steps.push(action.type),
    needsLogin: (routeName) => ['Me', 'OrderList', 'LessonAudioPlay'].includes(routeName),
    session: {
      user: () => user,
      // Wrapped in a function, so that a `check` assigned after the navigator was created is used
      // too.
      check: () => check(),
      clear: () => {
        user = undefined;
      },
      hasStoredUser: async () => true,
    },
  });
const to = (routeName: string, params?: Record<string, unknown>): NavigationAction => ({
  type: 'Navigation/NAVIGATE',
  routeName,
  ...(params && { params }),
});
const now = () => getCurrentScreen(state);
/**
 * 250 ms outlasts the navigator's 200 ms tap gate, and the async variant also lets the promises of
 * a login check settle.
 */
const settle = () => vi.advanceTimersByTimeAsync(250);
/**
 * Without a status there is no `response` either, which is how the navigator tells a missing
 * network from a server that answered.
 */
const fails = (status?: number) => () =>
  Promise.reject(Object.assign(new Error(), { status, response: status && { body: { error: '系统繁忙' } } }));

beforeEach(() => {
  vi.useFakeTimers();
  state = initialState(['Index', 'Category', 'Me']);
  // With no user, a step to a guarded screen has to go through `check`.
  user = undefined;
  check = async () => ({});
  steps.length = 0;
  // Vitest runs the returned function after each test.
  return () => void vi.useRealTimers();
});

test('two taps within the gate open one screen, a later one opens another', async () => {
  const { dispatch } = navigator();
  dispatch(to('Item', { itemId: '1' }));
  dispatch(to('Item', { itemId: '2' }));
  expect(state.index).toBe(1);
  await settle();
  dispatch(to('Item', { itemId: '2' }));
  expect(state.index).toBe(2);
});

test('a step from outside waits where a tap would get lost', async () => {
  const { dispatch, dispatchInTurn } = navigator();
  dispatch(to('Item', { itemId: '1' }));
  void dispatchInTurn(to('Item', { itemId: '2' }));
  expect(state.index).toBe(1);
  await settle();
  expect(now().params).toEqual({ itemId: '2' });
});

test('a repeated step is dropped, unless the shopper has been elsewhere meanwhile', async () => {
  const { dispatch } = navigator();
  dispatch(to('Item', { itemId: '1' }));
  await settle();
  // Repeats are compared before a step gets its fresh key, so this one has the same text as the
  // last, and the state hasn't changed since.
  dispatch(to('Item', { itemId: '1' }));
  expect(state.index).toBe(1);
  await settle();
  dispatch({ type: 'Navigation/BACK' });
  await settle();
  dispatch(to('Item', { itemId: '1' }));
  expect(state.index).toBe(1);
  // The error handler goes home without asking the navigator.
  state = routerReducer(state, { type: 'Navigation/POP_TO_TOP' });
  await settle();
  // The text again equals the last step's, but the state is no longer the one which that step
  // left, so it is applied.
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
  // The login carries the refused screen and its parameters, so that it can be opened after
  // signing in.
  if (expected === 'Login')
    expect(now().params).toEqual({ target: 'OrderList', params: { activeTabIndex: 1 } });
  // A failure other than a refusal leaves the shopper where they were, with a toast as the only
  // sign.
  expect(toast.mock.calls.length).toBe(expected === 'Index' ? 1 : 0);
  toast.mockRestore();
});

test('without a network, lessons on the device open and Back works', async () => {
  check = fails() as typeof check;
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
  [401, 'Index'],
  [500, 'OrderList'],
])('back onto a guarded screen shows it at once; a %s then leads to %s', async (status, expected) => {
  check = fails(status) as typeof check;
  // The reducer is called directly, so no login check runs before the step back.
  state = routerReducer(state, to('OrderList'));
  state = routerReducer(state, to('Item'));
  navigator().dispatch({ type: 'Navigation/BACK' });
  // Expected before any time passes: a step back to a screen still on the stack is applied first,
  // and the check follows.
  expect(now().routeName).toBe('OrderList');
  await settle();
  expect(now().routeName).toBe(expected);
});
