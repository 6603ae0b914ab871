import { expect, test, vi } from 'vitest';
import { formatCdn, roundMax } from './pictures';
import { settings } from './settings';

const device = vi.hoisted(() => ({ fast: true, androidWeb: false }));
vi.mock('../platform/network', () => ({ isHighSpeedNetwork: () => device.fast }));
vi.mock('../platform/page', () => ({ page: { host: 'shop.example', scheme: 'https' } }));
vi.mock('../platform/flags', async (original) => ({
  ...(await original<typeof import('../platform/flags')>()),
  get isAndroidWeb() {
    return device.androidWeb;
  },
}));

const first = settings.imageHost;
const seventh = first.replace('1', '7');
const size = '?x-oss-process=image/resize,m_lfit,limit_0,w_750';

test.each([
  // 0xad is 173, and 173 mod 8 + 2 is 7.
  [`//${first}/a/19ad.png`, `https://${seventh}/a/19ad.png${size}/format,png`],
  [`http://${first}/a/195z.jpg`, `https://${seventh}/a/195z.jpg${size}`],
  [`https://${first}/a/book-zz.jpg`, `https://${first}/a/book-zz.jpg${size}`],
  [`http://${settings.imageTestHost}/ad.jpg`, `https://${seventh}/ad.jpg${size}`],
  ['https://elsewhere.example/19ad.jpg', `https://elsewhere.example/19ad.jpg${size}`],
  [`https://${first}/a.png?v=1`, `https://${first}/a.png?v=1&${size.slice(1)}/format,png`],
  [
    `https://${first}/a.jpg?x-oss-process=image/format,jpg`,
    `https://${first}/a.jpg?x-oss-process=image/format,jpg/resize,m_lfit,limit_0,w_750`,
  ],
  ['/images/local.jpg', `/images/local.jpg${size}`],
  ['', settings.placeholderPicture],
])('%s', (address, expected) => expect(formatCdn(address, 750)).toBe(expected));

test('size, format and quality', () => {
  const address = `https://${first}/a.png`;
  expect(formatCdn(address, 10000, 99.6, undefined, { resizeM: 'fill' })).toContain(
    '/resize,m_fill,limit_0,w_4096,h_100',
  );
  Object.assign(device, { fast: false, androidWeb: true });
  expect(formatCdn(address)).toBe(
    `${address}?x-oss-process=image/resize,m_lfit,limit_0/format,webp/quality,q_50`,
  );
  expect([roundMax(4096.4, 4096), roundMax(2.5, 9)]).toEqual([4096, 3]);
});
