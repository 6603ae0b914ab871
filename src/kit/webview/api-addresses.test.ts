/*
 * Checks that `withoutApiAddresses` drops whatever would load from the API, however it is written,
 * and leaves ordinary HTML unchanged.
 */
import { expect, test } from 'vitest';
import { withoutApiAddresses } from './api-addresses';

// Entities and CSS escapes are decoded before the check: `&#97;` and `\61` both stand for "a". An
// entity that isn't decoded, like `&sol;`, has its "&" escaped and becomes plain text.
test.each([
  ['<IMG alt=">" SRC=/&#97;pi/x>', '<IMG alt="&#62;">'],
  ['<img src="&sol;api/x">', '<img src="&#38;sol;api/x">'],
  ['<img srcset="/a.png 1x,/api/x 2x"/>', '<img/>'],
  ['<p style="background:u\\72l( /\\61 pi/x)">', '<p>'],
  ['<style>p{background:image-set("/api/x")}</style>', '<style></style>'],
  ['<style>@\\69mport "data:text/css;base64,AA"</style>', '<style></style>'],
  ['<!-- <a title=" --><img src="/api/x">', '<img>'],
  ['<iframe srcdoc="&lt;img src=/api/x>">', '<iframe>'],
  ['<script>new Image().src="/api/x"</script>', ''],
])('%s calls nothing', (html, clean) => expect(withoutApiAddresses(html, { keepScripts: true })).toBe(clean));

test('an ordinary text stays as it is', () => {
  // An API path in text or on another host is no reason to remove anything.
  const html =
    '<!DOCTYPE html><style>p>b{background:url(/a.png)}</style><p class="a b">GET /api/users &mdash;</p>' +
    '<img src="https://partner.example/api/1.png"/><script>if(a<b)c()</script>';
  expect(withoutApiAddresses(html, { keepScripts: true })).toBe(html);
});
