import { NativeModules } from 'react-native';
import { afterEach, expect, test } from 'vitest';
import { SocialResultCode } from '../../platform/social';
import { LoginHandler, presets, signInWith, usableChannels } from './channels';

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
