/*
 * Starts the phone with its connection cut or its requests failing, and checks what the app shows
 * then and after recovery. Cases that recover wait for the failure message before restoring the
 * connection, so that content can't pass by having loaded early. Two of them share one check of a
 * complete start.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { startPhone } from './phone';
import type { Phone } from './seen';
import { settle } from './settle';

const NO_NETWORK = '无法连接到网络';
/** Longer than the start's requests take to fail. */
const FAILED_MS = 500;

/** The page, the word in its search box, the unread messages, and the configuration, which starts the monitor. */
async function seeWholeStart(phone: Phone) {
  await phone.see('听名家讲');
  await phone.until('monitor', () => phone.device.log.some(({ name }) => name === 'RNMonitor.init'));
  // The pattern needs at least one character after the comma, so a search box without a word
  // doesn't end the wait.
  await phone.until('search word', () =>
    phone.views().some(({ props }) => /^搜索，.+/.test(String(props.accessibilityLabel))),
  );
  expect(phone.errors).toEqual([]);
}

test('after a start without a network, the home page and all else that a start asks for come with it', async () => {
  const phone = await startPhone('android', { signedIn: true });
  phone.device.controls.network.run('none');
  await phone.see(NO_NETWORK);
  // Without this pause, requests still under way could succeed on the new connection, and no
  // recovery from failure would be tested.
  await sleep(FAILED_MS);
  phone.device.controls.network.run('cellular');
  await seeWholeStart(phone);
  await phone.tap('我');
  await phone.see('全部订单');
});

test.each([
  ['/membercenter', '我的特权'],
  ['/family-library/edit-item?id=7050', '保存并提交审核'],
])('%s, which a link has opened without a network, loads when it is back', async (path, content) => {
  const phone = await startPhone('android', { signedIn: true, openedBy: `daverezoda://${path}` });
  phone.device.controls.network.run('none');
  await phone.see('加载失败，请检查网络后重试');
  phone.device.controls.network.run('cellular');
  await phone.see(content);
});

test('an iPhone that blocks requests until its question about wireless data is answered starts then', async () => {
  const phone = await startPhone('ios', { installed: 'now' });
  // The system reports a connection all the time.
  phone.device.online = false;
  await phone.tap('同意');
  await phone.see(NO_NETWORK);
  await sleep(FAILED_MS);
  phone.device.leaveApp('无线数据');
  // The connection returns while the app is away, so it is already there when the app comes back.
  phone.device.online = true;
  phone.device.backToApp();
  await seeWholeStart(phone);
});

test.each([
  [320, 568],
  [390, 844],
  [740, 360],
])(
  'on a screen of %i by %i points no toast lies on the retry of a page that failed',
  async (width, height) => {
    const phone = await startPhone('ios', { screen: { width, height, scale: 2 } });
    await settle(phone);
    await phone.device.post('/api/_stand-in/next', { trouble: 'fail=503', times: 9 });
    phone.open('/articles');
    // Both places are measured only after both views have been found.
    const [toast, retry] = [await phone.see('服务器开小差了，请稍后重试'), await phone.see('重新加载')].map(
      (view) => phone.mounting.placeOf(view),
    );
    const PADDING = 12;
    // A toast at y 100 with height 40 needs the retry to start below 152.
    expect(toast!.y + toast!.height + PADDING).toBeLessThan(retry!.y);
  },
);
