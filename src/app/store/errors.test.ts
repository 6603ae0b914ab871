import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Modal, Toast } from '../../kit';
import * as network from '../../platform/network';
import { getCurrentScreen, initialState, routerReducer } from '../navigation/state';
import type { NavigationAction, NavigationState } from '../navigation/types';
import { ApiError } from '../http/answer';
import { agent } from '../http/agent';
import { api } from '../http/endpoints';
import { ifUnanswered } from '../http/unanswered';
import { createErrorHandler } from './errors';
import type { Dispatch } from './model';

const upgrading = '当前系统正在升级中，请稍后重试';
const told: string[] = [];
const sent: string[] = [];
let state: NavigationState;

const dispatch = ((action: { type: string }) => {
  sent.push(action.type);
  return Promise.resolve();
}) as unknown as Dispatch;

const handler = () =>
  createErrorHandler({
    navigation: () => state,
    go: (action) => {
      state = routerReducer(state, action);
    },
    askForLogin: () => void sent.push('login'),
    reloadShown: () => void sent.push('reload'),
  });
const answer = (statusCode?: number, body?: object | null, text = '') => ({
  response: { statusCode, body, text },
});
const settle = () => vi.advanceTimersByTimeAsync(10);
const open = (routeName: string): NavigationAction => ({ type: 'Navigation/NAVIGATE', routeName });
const shown = () => state.routes.map(({ routeName }) => routeName).join(' > ');

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(Toast, 'info').mockImplementation((text) => void told.push(String(text)));
  vi.spyOn(Modal, 'dispatch').mockImplementation((step) => step?.());
  told.length = 0;
  sent.length = 0;
  state = routerReducer(initialState(['Index', 'Me']), open('Item'));
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test.each([
  ['no answer', {}, '当前网络异常，请稍等重试'],
  ['an answer without a status', answer(), '网络异常，请稍等重试'],
  ["the server's own words", answer(400, { error: '库存不足' }), '库存不足'],
  ['its message where it has no error', answer(500, { message: '系统繁忙' }), '系统繁忙'],
  ['words inside a JSON text', answer(400, { error: '{"message":"兑换码已过期","code":1}' }), '兑换码已过期'],
  ['a body that says nothing', answer(500, {}), '当前网络异常，请稍后重试'],
  ['no body', answer(502, null), '当前网络异常，请稍后重试'],
])('%s is told once and moves nothing', async (_name, failure, text) => {
  handler().handle(failure, dispatch);
  await settle();
  expect(told).toEqual([text]);
  expect(shown()).toBe('HomeNavigator > Item');
  expect(sent).toEqual([]);
});

test.each([
  ['no answer', undefined, '可能已提交'],
  ["a gateway's timeout", 504, '可能已提交'],
  ['a refusal', 500, '库存不足'],
])('a write, after %s', async (_name, status, text) => {
  vi.stubGlobal('fetch', async () => {
    if (!status) throw new TypeError('Failed to fetch');
    return Response.json({ error: '库存不足' }, { status });
  });
  const { handle } = handler();
  await api('DELETE /api/user/invoice/:id', { params: { id: 1 } })
    .catch(ifUnanswered('可能已提交'))
    .catch((failure: unknown) => handle(failure, dispatch));
  // The reload fails, too, but the shopper must be able to read what may have happened.
  if (status !== 500) handle({}, dispatch);
  await settle();
  expect(told).toEqual([text]);
  expect(sent).toEqual(status === 500 ? [] : ['reload']);
  vi.unstubAllGlobals();
});

test('a write that was refused before the login was renewed is told as not done', async () => {
  vi.stubGlobal('fetch', async () => {
    agent.loginConfirmed();
    return Response.json({}, { status: 401 });
  });
  const { handle } = handler();
  await api('DELETE /api/user/invoice/:id', { params: { id: 1 } }).catch((failure: unknown) =>
    handle(failure, dispatch),
  );
  await settle();
  expect([told, sent]).toEqual([['操作失败，请重试'], []]);
  vi.unstubAllGlobals();
});

test('a 401 asks for the login, unless a newer login has begun', () => {
  const { handle } = handler();
  handle({ response: { statusCode: 401, isOutdated: true } }, dispatch);
  expect(sent).toEqual([]);
  handle(answer(401), dispatch);
  expect(sent).toEqual(['login']);
});

test.each([
  ['a failed request', new ApiError('no answer'), 0],
  ['a script that did not come', new TypeError('Failed to fetch dynamically imported module: /a.js'), 0],
  ['a fault in an effect', new TypeError('rows is not iterable'), 1],
])('only our own faults are errors in the console: %s', (_name, failure, errors) => {
  handler().handle(failure, dispatch);
  expect(console.error).toHaveBeenCalledTimes(errors);
});

test('a failure without a network lowers the network flag', () => {
  vi.spyOn(network, 'networkState').mockReturnValue({ isConnected: false, type: 'none' });
  handler().handle({}, dispatch);
  expect(sent).toEqual(['common/netWorkStatus']);
});

test('an upgrade shows its page once and silences the rest, until the shop answers again', async () => {
  const errors = handler();
  for (const failure of [answer(500, null, upgrading), answer(500, null, upgrading), {}, answer(401)])
    errors.handle(failure, dispatch);
  await settle();
  expect(shown()).toBe('HomeNavigator > Item > WebPage');
  expect(getCurrentScreen(state).params).toMatchObject({ noBack: true, title: '升级中' });
  expect(told).toEqual([]);
  errors.answered();
  errors.handle({}, dispatch);
  await settle();
  expect(told).toEqual(['当前网络异常，请稍等重试']);
});
