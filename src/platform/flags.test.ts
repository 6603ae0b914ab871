/*
 * Runs `browserFlags` on sample user agents and compares the whole set of flags that come out
 * true, so an extra flag fails a row just as a missing one does.
 */
import { expect, test } from 'vitest';
import { browserFlags } from './flags';

const iPhone =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 Version/18.0 Safari/604.1';
const android = 'Mozilla/5.0 (Linux; Android 15; Pixel) AppleWebKit/537.36 Chrome/131.0 Mobile Safari/537.36';

// With `CriOS` in place of `Version`, the iPhone agent still contains WebKit but loses
// `isSafariMobile`.
test.each([
  ['iPhone', iPhone, ['isIosWeb', 'isSafariMobile', 'notVelmoraWeb']],
  [
    'WeChat on iPhone',
    `${iPhone} MicroMessenger/8.0`,
    ['isWechat', 'isIosWechat', 'isIosWeb', 'isSafariMobile', 'notVelmoraWeb'],
  ],
  ['Chrome on iPhone', iPhone.replace('Version', 'CriOS'), ['isIosWeb', 'notVelmoraWeb']],
  ['Android', android, ['isAndroidWeb', 'notVelmoraWeb']],
  [
    'WeCom on Android',
    `${android} wxwork/4 micromessenger/8`,
    ['isWechat', 'isWorkWechat', 'isAndroidWeb', 'isAndroidWechat', 'notVelmoraWeb'],
  ],
  ['QQ, and Weibo', `${android} QQ/9 __weibo__`, ['isWeiBo', 'isQQ', 'isAndroidWeb', 'notVelmoraWeb']],
  ["the app's own web view", `${android} velmora_MALL_Android`, ['isAndroidWeb']],
  ['a desk', 'Mozilla/5.0 (X11; Linux x86_64) Chrome/131.0 Safari/537.36', ['isPC', 'notVelmoraWeb']],
])('%s', (_name, agent, expected) => {
  const set = Object.entries(browserFlags(agent, true)).filter(([, on]) => on);
  expect(set.map(([name]) => name).toSorted()).toEqual(expected.toSorted());
});

// An empty agent matches no pattern; `isPC` and `notVelmoraWeb`, which need a pattern to be
// absent, stay off only because `web` is false.
test('a phone is no browser', () => {
  expect(Object.values(browserFlags('', false)).some(Boolean)).toBe(false);
});
