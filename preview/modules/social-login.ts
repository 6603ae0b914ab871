/*
 * Simulates the app's native social login: module calls get made-up credentials, and a control on
 * the device panel picks which visitor answers. Both sides share one value kept on the device.
 * `login` reads it at the time of the call, so a new choice applies from the next login.
 */
import type { SocialSignIn } from '../../src/platform/contracts';
import { SocialResultCode } from '../../src/platform/social';
import type { Simulate } from '../device';

type Visitor = 'known' | 'new' | 'nobody';

declare module '../device' {
  interface Controls {
    /** Which account signs in when the app opens a social login. */
    socialVisitor: Visitor;
  }
}

const socialLogin: Simulate = (device) => {
  const visitor = device.keep<Visitor>('social visitor', 'known');
  const channels = device.platform === 'ios' ? ['apple', 'wechat', 'qq', 'sina'] : ['wechat', 'qq', 'sina'];
  const answers: Record<string, (identity: string) => SocialSignIn> = {
    apple: (openId) => ({ code: 'apple-code', accessToken: 'apple-token', openId }),
    wechat: (code) => ({ code }),
    qq: (openId) => ({ accessToken: 'qq-token', openId }),
    sina: (accessToken) => ({ accessToken }),
  };
  return {
    modules: {
      SocialLoginModule: {
        getChannelInfo: async () =>
          channels.map((channel) => ({
            channel,
            isChannelAppInstall: true,
            isChannelSupport: true,
            isSupportLogin: true,
          })),
        async login({ channel }) {
          // A cancelled login rejects, with the result code as the error's message.
          if (visitor.get() === 'nobody') throw new Error(SocialResultCode.USER_CANCEL);
          return answers[channel]!(visitor.get() === 'known' ? `stand-in-${channel}` : `new-${channel}`);
        },
      },
    },
    controls: {
      socialVisitor: {
        row: '授权',
        run(next) {
          visitor.set(next);
          device.changed();
        },
        choices: () => [
          ['known', '老用户'],
          ['new', '新用户'],
          ['nobody', '取消授权'],
        ],
        chosen: visitor.get,
      },
    },
  };
};
export default socialLogin;
