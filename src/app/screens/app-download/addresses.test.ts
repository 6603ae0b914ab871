/*
 * Checks the links that open a page in the app, and the choice between the two apps. An `href`
 * parameter replaces the page's path unless it is absolute, and the query is kept either way.
 */
import { expect, test } from 'vitest';
import { appAddress, isEbook } from './addresses';

const at = (path: string) => ({ href: `https://m.shop.example${path}`, host: 'm.shop.example' });

test.each([
  ['/items/7?a=1', 'daverezoda://m.shop.example/items/7?a=1'],
  ['/', 'daverezoda://m.shop.example/'],
  ['/open?href=activity%2Fspring', 'daverezoda://m.shop.example/activity/spring?href=activity%2Fspring'],
  ['/open?href=https%3A%2F%2Fx.example', 'daverezoda://m.shop.example/?href=https%3A%2F%2Fx.example'],
])('the page %s in the app', (path, address) => expect(appAddress(at(path), false)).toBe(address));

test('ebooks have an app of their own, and a friend-assist page can name it for the pages after it', () => {
  expect(isEbook(at('/items/7'), {})).toBe(false);
  expect(isEbook(at('/items/7'), { itemType: 'ebook' })).toBe(true);
  expect(isEbook(at('/friendHelp/1/2/3'), { itemType: 'ebook' })).toBe(true);
  expect(isEbook(at('/friendHelp/1/2/3'), { itemType: 'ebook', app_name: 'mall' })).toBe(false);
  // The same arguments gave true above. The order matters: `app_name: 'mall'` has been remembered
  // in the module since.
  expect(isEbook(at('/items/7'), { itemType: 'ebook' })).toBe(false);
});
