import { expect, test } from 'vitest';
import { linkToUrl } from './link-to';
import { registerRoutes } from './routes';

registerRoutes([{ Activity: { path: 'activity/:dynamicPath' } }]);

test.each([
  ['/activity/spring', '/activity/spring'],
  ['https://evil.example.com/activity/spring', undefined],
  ['//evil.example.com/activity/spring', undefined],
  ['javascript:alert(1)', undefined],
  ['/no/such/page', undefined],
])('only a screen of the shop becomes an href: %s', (url, href) => {
  expect(linkToUrl(url)?.href).toBe(href);
});
