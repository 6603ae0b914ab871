import { expect, test, vi } from 'vitest';
import { settings } from '../../base/settings';
import { openUrlUnchecked } from '../../platform/linking';
import { openLink, openUrlSafely } from './links';

vi.mock('../../platform/page', () => ({ page: { host: '', scheme: '' } }));
vi.mock('../../platform/flags', async (original) => ({ ...(await original<object>()), isWeb: false }));
vi.mock('../../platform/linking', () => ({ openUrlUnchecked: vi.fn() }));
vi.mock('../http/endpoints', () => ({ api: async () => true }));

test('on a phone, links without a scheme open by https', async () => {
  const own = `${settings.innerHosts[0]}/a`;
  const dispatch = vi.fn();
  await openLink('//partner.example/a', dispatch, { webPageOption: true });
  expect(dispatch.mock.lastCall).toMatchObject([{ params: { uri: 'https://partner.example/a' } }]);
  await openLink('//partner.example/b', dispatch);
  await openLink('partner.example/c', dispatch);
  await openUrlSafely(`//${own}`);
  await vi.waitFor(() => expect(openUrlUnchecked).toHaveBeenCalledTimes(3));
  expect(vi.mocked(openUrlUnchecked).mock.calls.flat().toSorted()).toEqual(
    ['https://partner.example/b', 'https://partner.example/c', `https://${own}`].toSorted(),
  );
});
