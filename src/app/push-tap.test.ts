/*
 * Feeds `openPush` taps of different shapes and checks the single navigation action that comes
 * out, or that none does. A usable `url` leads to its route, an empty or unreadable redirect to
 * `messages`, and anything else to nothing.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { defineRoutes, registerRoutes } from './navigation/routes';
import { openPush } from './push-tap';

registerRoutes([defineRoutes({ PushedPage: { path: 'pushed/:id' } })]);
beforeEach(() => {
  vi.useFakeTimers();
  return () => void vi.useRealTimers();
});

const messages = { type: 'Navigation/NAVIGATE', routeName: 'MessageCenter' };
test.each([
  [{ redirect: '{"url":"/pushed/7"}' }, { routeName: 'PushedPage', params: { id: '7' } }],
  [{ redirect: { url: '/pushed/7?a=1' } }, { routeName: 'PushedPage', params: { id: '7', a: '1' } }],
  [{}, messages],
  [{ redirect: '' }, messages],
  [{ redirect: 'no json' }, messages],
  [{ redirect: 'null' }, messages],
  [{ redirect: { campaign: 'spring' } }, undefined],
  [{ redirect: { url: 7 } }, undefined],
  [undefined, undefined],
])('a tap on %o', async (tap, step) => {
  const open = vi.fn<(action: object) => void>();
  void openPush(tap as never, open);
  // 300 ms outlasts the 200 ms that `openPush` waits, and the async variant also lets its pending
  // promises settle.
  await vi.advanceTimersByTimeAsync(300);
  expect(open.mock.calls).toEqual(step ? [[expect.objectContaining(step)]] : []);
});
