import type { SocialSignIn } from '../../platform/modules/social';
import { native } from '../../platform/native';
import type { IconName } from '../../kit';
import type { SocialAuth, SocialChannel } from '../records';

function loginModule() {
  const module = native('SocialLoginModule');
  if (!module.present) throw new Error('login module not init');
  return module;
}

export const LoginHandler = {
  getChannelInfo: async () => loginModule().call('getChannelInfo'),
  login: async (request: { channel: string }) => loginModule().call('login', request),
};

interface Preset {
  channel: SocialChannel;
  name: string;
  icon: IconName;
  /** What the server asks of the provider's answer. */
  toAuth: (signIn: SocialSignIn) => SocialAuth;
}

/** In the order in which they are offered. */
export const presets: readonly Preset[] = [
  {
    channel: 'apple',
    name: 'Apple',
    icon: 'AppleJihuo01',
    toAuth: ({ code, accessToken, openId }) => ({
      authorizationCode: code,
      identityToken: accessToken,
      appleUserId: openId,
    }),
  },
  { channel: 'wechat', name: '微信', icon: 'SigninwithWeChat1', toAuth: ({ code }) => ({ code }) },
  {
    channel: 'qq',
    name: 'QQ',
    icon: 'SigninwithQQ1',
    toAuth: ({ accessToken, openId }) => ({ accessToken, openId }),
  },
  { channel: 'sina', name: '微博', icon: 'SigninwithSina1', toAuth: ({ accessToken }) => ({ accessToken }) },
];

/** The providers that somebody can sign in with on this phone, as the phone itself says. */
export async function usableChannels(): Promise<Preset[]> {
  const channels = (await LoginHandler.getChannelInfo().catch(() => undefined)) ?? [];
  const usable = channels.filter(
    (one) => one.isChannelAppInstall && one.isChannelSupport && one.isSupportLogin,
  );
  return presets.filter(({ channel }) => usable.some((one) => one.channel === channel));
}

/** Lets the user sign in with the provider; nothing when they changed their mind. */
export async function signInWith({ channel, toAuth }: Preset): Promise<SocialAuth | undefined> {
  const signIn = await LoginHandler.login({ channel }).catch(() => undefined);
  return signIn && toAuth(signIn);
}
