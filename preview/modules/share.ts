/*
 * Simulates sharing: the app can list the channels, and a share becomes a question on the screen
 * with the title and link as its text.
 */
import type { Simulate } from '../device';

/**
 * Doubles as the list of working targets: share throws for a channel without an entry.
 */
const places: Record<string, string> = { wechat: '微信好友', wechat_circle: '朋友圈', qq: 'QQ好友' };

/** WeChat and QQ are installed, Weibo isn't. Weibo's SDK reports itself ready anyway, and fails when sharing. */
const share: Simulate = (device) => ({
  modules: {
    SocialShareModule: {
      getChannelInfo: async () =>
        Object.entries({ wechat: ['wechat_circle'], sina: [], qq: ['qzone'] }).map(
          ([channel, subChannel]) => ({
            channel,
            subChannel,
            isChannelAppInstall: true,
            isChannelSupport: true,
            isSupportShare: true,
          }),
        ),
      async share({ channel, title, url }) {
        if (!places[channel]) throw new Error(`${channel} app not install`);
        const answer = await device.ask({
          title: `分享到${places[channel]}`,
          text: `${title ?? ''} ${url ?? ''}`,
          answers: ['取消', '发送'],
        });
        // Cancelling resolves with success false; it isn't an error.
        return { success: answer === '发送' };
      },
    },
  },
});
export default share;
