import { expect, test } from 'vitest';
import { availableChannels } from './channels';

const ready = { isChannelSupport: true, isChannelAppInstall: true, isSupportShare: true };

test("the sheet offers the known channels that can share, in the phone's order", () => {
  const channels = availableChannels([
    { ...ready, channel: 'qq', subChannel: ['qzone'] },
    { ...ready, channel: 'sina', isChannelAppInstall: false },
    { ...ready, channel: 'dingtalk' },
    { ...ready, channel: 'wechat', subChannel: ['wechat_circle'] },
  ]);
  expect(channels.map(({ title }) => title)).toEqual(['QQ好友', '微信好友', '朋友圈']);
  expect(availableChannels(undefined)).toEqual([]);
});
