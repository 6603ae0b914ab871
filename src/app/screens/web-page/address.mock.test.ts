import { expect, test, vi } from 'vitest';
import { getApiDomain } from '../../../base/environment';
import { settings } from '../../../base/settings';
import { pageAddress } from './address';

vi.mock('../../../base/environment', async (original) => ({
  ...(await original()),
  schemes: { local: 'https' },
}));

test.each([
  [`http://${getApiDomain()}/upgrade`, 'https'],
  [`http://www.${settings.partnerHosts[0]}/a`, 'https'],
  [`http://${getApiDomain()}/upgrade?page=.zip`, 'https'],
  ['http://other.example/a', 'http'],
])('where the shop has HTTPS, %s loads over %s', (uri, scheme) => {
  expect(pageAddress(uri)?.address).toBe(uri.replace('http', scheme));
});
