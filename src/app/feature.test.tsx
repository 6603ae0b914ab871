import { expect, test } from 'vitest';
import { features } from '../shop';
import { defineFeature } from './feature';
import { Part } from './parts';

test.each(
  features.flatMap(({ registry, routes }) => (registry ? [[Object.keys(routes)[0], registry] as const] : [])),
)('every name of the feature of %s loads something', async (_name, registry) => {
  const { screens, parts } = await registry();
  for (const [name, load] of Object.entries({ ...screens, ...parts }))
    expect((await load!()).default, name).toBeDefined();
});

/** The type check fails when one of these compiles. */
export const mistakes = () => [
  // @ts-expect-error a misspelt name
  <Part key="name" name="RecomendHeader" titleText="为您推荐" />,
  // @ts-expect-error a wrong prop
  <Part key="prop" name="RecommendHeader" titleText={7} />,
  // @ts-expect-error a part of the registry that the feature doesn't list
  defineFeature({ routes: {}, registry: () => import('./screens/registry'), parts: ['Appupdate'] }),
];
