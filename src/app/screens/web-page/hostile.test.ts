import { expect, test } from 'vitest';
import { getApiDomain } from '../../../base/environment';
import { settings } from '../../../base/settings';
import { convertUrl } from '../partner/SollanScreen';
import { pageAddress } from './address';
import { matchRules, type UseRules } from './rules';

const shop = getApiDomain();
const partner = settings.partnerHosts[0]!;

test.each([
  'javascript:alert(1)',
  ' javascript:alert`1`',
  'data:text/html,<script>1</script>',
  'file:///etc/hosts',
  'intent://scan#Intent;end',
  'about:blank',
  `https://${shop}@evil.example/`,
  `https://evil.example\\@${shop}/`,
  'https://',
  '',
  undefined,
  ['https://evil.example'],
])('no page is loaded from %o', (uri) => expect(pageAddress(uri)).toBeUndefined());

test.each([
  [`http://${shop}/upgrade`, true],
  ['/partner', true],
  [`HTTP://${shop.toUpperCase()}/upgrade`, true],
  ['https://evil.example/', false],
  [`https://${shop.split(':')[0]}.evil.example/`, false],
  [`https://evil.example/?from=https://${shop}/`, false],
  [`//evil.example/${shop}`, false],
  ['https://xn--evil.example/', false],
  ['https://evil/', false],
])('%s belongs to the shop: %s', (uri, isInner) => expect(pageAddress(uri)).toMatchObject({ isInner }));

test.each<[string, UseRules | undefined, string[]]>([
  [`http://${shop}/oauth/authorize?appid=1`, undefined, ['oauth']],
  [`http://${shop}/checkout?id=1`, ['oauth', 'goldCardCashier'], ['goldCardCashier']],
  [`http://${shop}/oauth/authorize`, 'AliPay', []],
  [`http://${shop}/payresult`, 'AliPay', ['AliPay']],
  [`http://${shop}/payresult`, false, []],
  [`https://evil.example/?next=${shop}/oauth/authorize`, undefined, []],
  [`https://evil.example/${shop}/checkout`, undefined, []],
  [`https://evil.example/#${shop}/oauth/authorize`, undefined, []],
  [`https://evil.example/oauth/authorize`, undefined, []],
  [`http://${shop}/checkout/help`, undefined, []],
  [`https://pay.example/?return=/payresult`, 'AliPay', []],
  [`http://${shop}/checkout`, ['constructor', 'toString'], []],
])('%s under the rules %o', (url, useRules, names) => expect(matchRules(url, useRules)).toEqual(names));

test('only the partner learns who the user is', () => {
  const known = 'publisherId=79&outerUserId=u%2F1';
  expect(convertUrl(`https://${partner}/a`, 'u/1')).toBe(`https://${partner}/a?${known}`);
  expect(convertUrl(`https://${partner}/a?b=1#c`, 'u/1')).toBe(`https://${partner}/a?b=1&${known}#c`);
  for (const url of [`https://${partner}.evil.example/`, `https://evil.example/?${partner}`])
    expect(convertUrl(url, 'u/1')).toBe(url);
});
