/*
 * Checks which spellings of an address count as a back-end call and that `formatCdn` replaces such
 * an address with the placeholder. The expectations need `localhost` among the shop's own hosts.
 */
import { expect, test } from 'vitest';
import { isApiAddress } from './api-address';
import { formatCdn } from './pictures';
import { settings } from './settings';

// Escapes are decoded until nothing changes: `/%2561pi%2fx` becomes `/%61pi/x`, then `/api/x`.
test.each([
  '/api/oauth2/code?appid=travel',
  'api/x',
  '../../api/x',
  ' \u0001/a\tpi\\x',
  '/API;v=1/x',
  '/%61pi/x',
  '/%2561pi%2fx',
  '/picture/%2e%2e/api/x',
  '/picture/..;/api/x',
  '/api/x/..%2f..%2fpicture',
  '//localhost//x/api/x',
  '\\\\localhost/api/x',
  'http:/api/x',
  'https:localhost/api/x',
  'HTTP:///LOCALHOST.:8080/api/x',
  'https://m.localhost/api/x',
  'https://evil.example@localhost/api/x',
  'https://%6cocalhost/api/x',
  'https://ｌocalhost/api/x',
  'https://0x7f.1/api/x',
])('%j may be a call of the back end', (address) => expect(isApiAddress(address)).toBe(true));

// Query and fragment are cut off first, so an `/../api/` inside them doesn't count.
test.each([
  '/picture/api/1.png',
  '/apiary.png',
  '/oauth/authorize?redirect_uri=/../api/back',
  'https://localhost/items/1#/../api/',
  'https://partner.example/api/1.png',
  'https://localhost.evil.example/api/1.png',
  'data:image/png;base64,AA//api/',
  '',
])('%j is none', (address) => expect(isApiAddress(address)).toBe(false));

test.each(['/api/x', 'x:y//localhost/api/x'])('%s is no picture', (address) =>
  expect(formatCdn(address)).toContain(settings.placeholderPicture),
);
