import { expect, test, vi } from 'vitest';
import { keepChannelToken } from '../../base/channel-token';
import { enableDeepLink } from './deep-links';

vi.mock('../../base/channel-token', () => ({ keepChannelToken: vi.fn(async () => {}) }));
vi.mock('../../base/constants', async (original) => ({ ...(await original()), sllnReg: /partner/ }));
vi.mock('../../platform/linking', () => ({
  onUrl() {},
  getInitialUrl: async () => 'daverezoda://open?href=https://partner.example/a&chtk=abc',
}));

test("a partner's link keeps its channel token", async () => {
  const open = vi.fn();
  await enableDeepLink({ ready: async () => {}, open }, Promise.resolve())();
  expect(keepChannelToken).toHaveBeenCalledWith('abc');
  expect(open.mock.lastCall).toMatchObject([
    { routeName: 'Sollan', params: { url: 'https://partner.example/a' } },
  ]);
});
