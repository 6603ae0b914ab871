import { rowsOf } from '../../base/arrays';
import { shieldTaps, type IconName } from '../../kit';
import type { ShareRequest, SocialChannelInfo } from '../../platform/contracts';
import { native } from '../../platform/native';

const module = native('SocialShareModule');

export const ShareHandler = {
  getChannelInfo: () => module.call('getChannelInfo'),
  share(request: ShareRequest) {
    shieldTaps();
    return module.call('share', request);
  },
};

export interface ShareChannel {
  channel: string;
  title: string;
  icon: IconName;
}

const channels: ShareChannel[] = [
  { channel: 'wechat', title: '微信好友', icon: 'wechat' },
  { channel: 'wechat_circle', title: '朋友圈', icon: 'circleOfFriends' },
  { channel: 'sina', title: '新浪微博', icon: 'weibo' },
  { channel: 'qq', title: 'QQ好友', icon: 'qq' },
];

/** What this phone can share to, in the order that its share handler reports. */
export function availableChannels(reported: SocialChannelInfo[] | undefined): ShareChannel[] {
  const codes = rowsOf(reported)
    .filter((info) => info.isChannelSupport && info.isChannelAppInstall && info.isSupportShare)
    .flatMap(({ channel, subChannel }) => [channel, ...(subChannel ?? [])]);
  return codes.flatMap((code) => channels.filter(({ channel }) => channel === code));
}
