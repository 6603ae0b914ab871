/*
 * Tests the authorisation endpoint from the partner's page to the redeemed code. Valid requests
 * must return a usable code, and altered ones must leave neither a code nor a consent.
 */
import { expect, test } from 'vitest';
import { startBackEnd } from '../../test/back-end';
import { ask, signIn } from '../../test/stand-in';
import { redeemCode } from './grants';

startBackEnd();

/** Sends the authorisation request from the partner's page, with parameters changed as an attacker would. */
async function askForCode(change: Record<string, string> = {}, site = 'same-origin') {
  const partnerPage = await (await fetch('/partner/travel')).text();
  const request = new URLSearchParams(/oauth\/authorize\?([^"]+)/.exec(partnerPage)![1]);
  for (const [name, value] of Object.entries(change))
    request.set(name, value.replace('*', request.get(name)!));
  // Redirects aren't followed, so that the tests can read the status and the `location` header.
  return fetch(`/api/oauth2/code?${request}`, { redirect: 'manual', headers: { 'sec-fetch-site': site } });
}
const hasConsent = () => ask<boolean>('/api/oauth2/check?appid=travel');

test('a code comes with its state, and serves its own application once', async () => {
  expect((await askForCode()).status).toBe(401);
  await signIn();
  const callback = async () =>
    new URL((await askForCode({ state: 'a&b' })).headers.get('location')!).searchParams;
  // Two codes are needed, because redeeming uses up the first and the second must still be fresh
  // for the wrong application.
  const [first, second] = [await callback(), await callback()];
  expect(await hasConsent()).toBe(true);
  expect(first.get('state')).toBe('a&b');
  expect(redeemCode('travel', first.get('code')!)).toBe(1001);
  expect(redeemCode('travel', first.get('code')!)).toBeUndefined();
  expect(redeemCode('other', second.get('code')!)).toBeUndefined();
});

// 'constructor' must be unknown although plain objects inherit that name; the `Map` of
// applications doesn't find it.
test.each<[Record<string, string>, string, number]>([
  [{ redirect_uri: 'http://thief.example/?*' }, 'same-origin', 400],
  [{ redirect_uri: '*/../../elsewhere' }, 'same-origin', 400],
  [{ response_type: 'token' }, 'same-origin', 400],
  [{ appid: 'constructor' }, 'same-origin', 404],
  [{}, 'same-site', 403],
  [{}, 'cross-site', 401],
])('%o, asked from %s, gets no code and leaves no consent', async (change, site, status) => {
  await signIn();
  expect((await askForCode(change, site)).status).toBe(status);
  // Consent is recorded only after all checks have passed, so a refusal leaves none.
  expect(await hasConsent()).toBe(false);
});
