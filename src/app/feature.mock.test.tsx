import { beforeAll, expect, test, vi } from 'vitest';
import { features } from '../shop';
import { createFeatures, defineFeature } from './feature';
import { Part } from './parts';

// Some screens request their data as soon as their code has loaded.
vi.stubGlobal('fetch', () => new Promise(() => {}));
// Some loaders also load a part of another feature.
beforeAll(() => void createFeatures(features, () => {}));

test.each(
  features.flatMap(({ registry, routes }) => (registry ? [[Object.keys(routes)[0], registry] as const] : [])),
)('every name of the feature of %s loads something', async (_name, registry) => {
  const { screens, parts } = await registry();
  for (const [name, load] of Object.entries({ ...screens, ...parts }))
    expect((await load!()).default, name).toBeDefined();
});

test('every route has its screen', async () => {
  for (const { routes, registry, core } of features) {
    const screens = { ...core?.screens, ...(await registry?.())?.screens };
    expect(Object.keys(routes).filter((name) => !screens[routes[name]!.screen ?? name])).toEqual([]);
  }
});

test('every declared part is registered', () => {
  const files = import.meta.glob<string>('../**/parts.ts', { query: '?raw', import: 'default', eager: true });
  const declared = Object.values(files).flatMap((text) => {
    const declarations = /^declare module[^]*?^\}/m.exec(text)![0];
    return [...declarations.matchAll(/^ {4}(\w+):/gm)].map(([, name]) => name!);
  });
  const registered = features.flatMap(({ parts = [], core }) => [
    ...parts,
    ...Object.keys(core?.parts ?? {}),
  ]);
  expect(declared).toContain('AddressPopup');
  expect(declared.filter((name) => !registered.includes(name))).toEqual([]);
});

/** The type check fails when one of these compiles. */
export const mistakes = () => [
  // @ts-expect-error a misspelt name
  <Part key="name" name="RecomendWrap" chunkSize={4} />,
  // @ts-expect-error a wrong prop
  <Part key="prop" name="RecommendWrap" chunkSize="4" />,
  // @ts-expect-error a part of the registry that the feature doesn't list
  defineFeature({ routes: {}, registry: () => import('./screens/registry'), parts: ['Appupdate'] }),
];
