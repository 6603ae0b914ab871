import { expect, test, vi } from 'vitest';
import { createFeatures, type FeatureRegistry } from './feature';
import type { RouteContext } from './navigation/types';

test('a feature that arrives after a failure loads its screens that are still open, and no closed one', async () => {
  const loaded: string[] = [];
  const load = ({ currentScreen }: RouteContext) => loaded.push(currentScreen.key);
  const registry = vi
    .fn<() => Promise<FeatureRegistry>>()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue({ loads: { OrderDetail: load } });
  const features = createFeatures(
    [{ routes: { OrderDetail: {} }, registry, models: ['order'] }],
    () => {},
    (key) => key !== 'closed',
  );
  for (const key of ['below', 'above', 'closed'])
    features.loadRoute({ currentScreen: { key, routeName: 'OrderDetail', params: {} } } as RouteContext);
  await expect(features.fetchModel('order')).rejects.toThrow('offline');
  await features.fetchModel('order');
  expect(loaded).toEqual(['below', 'above']);
});
