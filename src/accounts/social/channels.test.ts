/*
 * Exercises provider sign-in against a fake `SocialLoginModule`, and the wait for a shopper who
 * has gone to the provider's app. The sign-in tests install their own module object, while the
 * last test sends app-state events and moves fake timers.
 */
import { NativeModules } from 'react-native';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { session } from '../../app/session';
import { sendNativeEvent } from '../../platform/browser/modules';
import { SocialResultCode } from '../../platform/social';
import { isAnswered, LoginHandler, presets, signInWith, usableChannels } from './channels';

// The first test needs the module to be missing, and a leftover fake would also be picked up by
// later tests.
afterEach(() => void delete NativeModules.SocialLoginModule);

test('without the native module the bridge rejects, and no provider is offered', async () => {
  await expect(LoginHandler.login({ channel: 'qq' })).rejects.toThrow('login module not init');
  await expect(LoginHandler.getChannelInfo()).rejects.toThrow('login module not init');
  expect(await usableChannels()).toEqual([]);
});

test("a cancelled sign-in reaches the bridge's caller with its code, and ends the app's attempt quietly", async () => {
  const cancel = { code: SocialResultCode.USER_CANCEL };
  NativeModules.SocialLoginModule = { login: () => Promise.reject(cancel) };
  await expect(LoginHandler.login({ channel: 'qq' })).rejects.toMatchObject(cancel);
  expect(await signInWith(presets[0]!)).toBeUndefined();
});

test('a sign-in that is answered after another login has begun is dropped', async () => {
  let answer = (_signIn: { code: string }) => {};
  NativeModules.SocialLoginModule = { login: () => new Promise((resolve) => (answer = resolve)) };
  const wechat = presets.find(({ channel }) => channel === 'wechat')!;
  // The same answer is accepted in the first pass and dropped in the second, where the session is
  // reset between the request and the answer.
  for (const isReplaced of [false, true]) {
    const signIn = signInWith(wechat);
    if (isReplaced) session.reset();
    answer({ code: 'lin' });
    expect(await signIn).toEqual(isReplaced ? undefined : { code: 'lin' });
  }
});

// The columns after the name are the app states sent in order, the time waited and the expected
// result, with undefined for still waiting. In the first row the opening `active` follows no
// `background` and starts nothing; the last one starts the 3000 ms delay, which has not run out at
// 2900.
test.each([
  ['who comes back without an answer', ['inactive', 'active', 'background', 'active'], 2900, undefined],
  ['who has been back for a while', ['background', 'active'], 3100, false],
  ['who has only been asked by the system', ['inactive', 'active'], 60_000, undefined],
  ['who is still in the other app', ['active', 'background'], 60_000, undefined],
] as const)('a shopper %s is waited for accordingly', async (_name, states, waitMs, result) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  let answer = () => {};
  const onEnd = vi.fn();
  void isAnswered(new Promise<void>((resolve) => (answer = resolve))).then(onEnd);
  for (const app_state of states) sendNativeEvent('appStateDidChange', { app_state });
  await vi.advanceTimersByTimeAsync(waitMs);
  expect(onEnd.mock.calls).toEqual(result === undefined ? [] : [[result]]);
  // A late answer ends the cases that are still waiting with true. Where false was given already,
  // it changes nothing.
  answer();
  await vi.advanceTimersByTimeAsync(0);
  expect(onEnd.mock.calls).toEqual([[result ?? true]]);
});
