/*
 * Covers how links are sorted into inner, outer and no link, and how an address is split into its
 * parts. The classifier gets fixed hosts and a fixed origin, so the results don't depend on the
 * current page.
 */
import { expect, test } from 'vitest';
import { getUrl, getUrlParams } from './address';

const classify = getUrl(['shop.example', 'localhost'], 'https://m.shop.example');

// `a.html` has the shape of a domain name, so it counts as an outer link, not as a relative path.
test.each([
  // Our own sites, and look-alikes.
  ['https://shop.example/items/1?a=1', true],
  ['//www.shop.example/activity/x', true],
  [' m.shop.example:8080/x ', true],
  ['http://localhost:8080/items/1', true],
  ['https://shop.example.evil.com/', false],
  ['https://myshop.example/', false],
  ['https://evil.com/?u=shop.example', false],
  ['http://127.0.0.1:8080/', false],
  // Package downloads are never inner, even on our own host.
  ['https://shop.example/app.apk', false],
  ['a.html', false],
])('%s is inner: %s', (link, isInnerUrl) => {
  expect(classify(link)).toEqual({ truthUrl: link.trim(), isInnerUrl });
});

test('a bare path lies on the own site', () => {
  expect(classify('/items/123')).toEqual({
    truthUrl: 'https://m.shop.example/items/123',
    isInnerUrl: true,
  });
});

// These fail at different steps: `/` leaves an empty path, `.evil.com/x` would turn the host into
// `m.shop.example.evil.com`, and `a.com 书` starts like a domain but doesn't parse.
test.each([
  undefined,
  null,
  '',
  ' ',
  '/',
  '9787020002207',
  'HTTPS://Shop.Example/x',
  '.evil.com/x',
  'a.com 书',
  '书店',
])('%j is no link', (text) => expect(classify(text)).toBe(false));

test('an address comes apart', () => {
  expect(getUrlParams('https://shop.example:81/p/q?a=1&b[c]=2#x?y')).toEqual({
    url: 'https://shop.example:81/p/q?a=1&b[c]=2#x?y',
    scheme: 'https',
    slash: '//',
    host: 'shop.example',
    port: '81',
    path: 'p/q',
    query: 'a=1&b[c]=2',
    hash: 'x?y',
    params: { a: '1', b: { c: '2' } },
  });
  expect(getUrlParams('https://shop.example')).toMatchObject({
    port: undefined,
    path: undefined,
    params: {},
  });
  // Failed parsing gives empty strings, whereas a part missing from a valid address is undefined.
  expect(getUrlParams('no address')).toMatchObject({ url: '', host: '', path: '', params: {} });
});
