import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { NativeModules } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import type { ShareRequest } from '../../platform/contracts';
import { isAndroid } from '../../platform/flags';
import type { ShareChannel } from './channels';
import { SharePanel } from './SharePanel';

const reported = [
  { channel: 'wechat', isSupportShare: true, subChannel: ['wechat_circle', 'qzone'] },
  { channel: 'google', isSupportShare: true },
  { channel: 'sina', isSupportShare: false },
];
const missing = new Error('qzone app not install');
const share = vi.fn(async ({ channel }: ShareRequest) => {
  if (channel === 'qzone') throw missing;
  return { success: true };
});

async function show(props: ComponentProps<typeof SharePanel>, getChannelInfo = async () => reported) {
  NativeModules.SocialShareModule = { getChannelInfo, share };
  await act(async () => void render(<SharePanel {...props} />));
  return screen.queryAllByRole('button').map((row) => row.textContent);
}
afterEach(() => void delete NativeModules.SocialShareModule);

const own: ShareChannel[] = [
  { channel: 'qq', title: '同学', icon: 'qq' },
  { channel: 'wechat', title: '家人', icon: 'wechat' },
];
test.each([
  [undefined, ['微信好友', 'QQ空间', '新浪微博'], ['微信好友', 'QQ空间']],
  [own, ['同学', '家人'], ['家人']],
])('the rows, on Android and elsewhere (%#)', async (channels, onAndroid, elsewhere) => {
  expect(await show({ channels })).toEqual(isAndroid ? onAndroid : elsewhere);
});

test('a phone that reports nothing has no rows', async () => {
  expect(await show({ channels: own }, () => Promise.reject(new Error('not ready')))).toEqual([]);
});

test('a press is announced, shared and reported, unless the caller takes it', async () => {
  const heard: unknown[] = [];
  let isTaken = true;
  await show({
    shareContent: { title: '红楼梦' },
    interceptChannelPress: () => isTaken,
    onShareItemClick: ({ channel }) => heard.push(channel),
    onShareResult: (...outcome) => heard.push(outcome),
  });
  const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));
  await press('微信好友');
  isTaken = false;
  await press('微信好友');
  await press('QQ空间');
  expect(heard).toEqual(['wechat', [{ success: true }, null], 'qzone', [null, missing]]);
  expect(share.mock.calls.map(([request]) => request)).toEqual([
    { title: '红楼梦', channel: 'wechat' },
    { title: '红楼梦', channel: 'qzone' },
  ]);
});
