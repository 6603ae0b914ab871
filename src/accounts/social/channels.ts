import { ignoreFailure } from '../../app/hub';
import { agent } from '../../app/http/agent';
import type { SocialSignIn } from '../../platform/modules/social';
import { onAppActivity } from '../../platform/app-state';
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
  /** Converts the provider's result to the server's format. */
  toAuth: (signIn: SocialSignIn) => SocialAuth;
}

/** In display order. */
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

/** The sign-in providers that this phone reports as available. */
export async function usableChannels(): Promise<Preset[]> {
  // After a failure no provider is offered; the other ways to sign in remain.
  const channels = (await LoginHandler.getChannelInfo().catch(ignoreFailure)) ?? [];
  const usable = channels.filter(
    (one) => one.isChannelAppInstall && one.isChannelSupport && one.isSupportLogin,
  );
  return presets.filter(({ channel }) => usable.some((one) => one.channel === channel));
}

/**
 * Signs in with the provider. Resolves with undefined if the user cancels, and if the login has changed by then: the answer
 * would give the next user this one's account there.
 */
export async function signInWith({ channel, toAuth }: Preset): Promise<SocialAuth | undefined> {
  const hasLoginChanged = agent.watchVisit();
  // Cancelling rejects too, and the provider's app shows its own errors.
  const signIn = await LoginHandler.login({ channel }).catch(ignoreFailure);
  return signIn && !hasLoginChanged() ? toAuth(signIn) : undefined;
}

/** The provider's answer reaches the app together with the shopper, or soon after. */
const ANSWER_DELAY_MS = 3000;

/**
 * Resolves with whether the provider's app has answered, or with false once the shopper has come back without that: WeChat
 * and QQ say nothing to those who return by themselves. The answer may still come.
 */
export function isAnswered(answer: Promise<unknown>): Promise<boolean> {
  return new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout>;
    let hasLeft = false;
    const stopListening = onAppActivity((activity) => {
      clearTimeout(timer);
      if (activity === 'background') hasLeft = true;
      else if (activity === 'active' && hasLeft) timer = setTimeout(end, ANSWER_DELAY_MS, false);
    });
    function end(value: boolean) {
      clearTimeout(timer);
      stopListening();
      resolve(value);
    }
    const settled = () => end(true);
    answer.then(settled, settled);
  });
}
