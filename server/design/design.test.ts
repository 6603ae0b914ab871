/*
 * Checks the design pages as data, without rendering them. The shared `designs` list holds every
 * routed page plus the front page of each shop, built once when the module loads. The tests follow
 * references from the pages into the catalogue, compare block names with those of the app, check
 * how hashes decide what is sent, and compare recommended prices with the reduced ones.
 */
import { expect, test } from 'vitest';
import { bundled } from '../../src/design/page/components';
import { dataOf } from '../../src/design/page/contract';
import type { DesignNode } from '../../src/design/records';
import { features } from '../../src/shop';
import { findCategory, findItem, shops } from '../catalogue';
import { dropPriceOf } from '../catalogue/activities';
import type { listed } from '../catalogue/listed';
import { designOf, pagePaths } from './routes';
import { banners, shelves } from '../pictures/banners';
import { changedSince, toPageData } from './page';

interface Recommended {
  itemRecommendDetails?: ReturnType<typeof listed>[];
}

const designs = [
  ...pagePaths.map((path) => ({ path, page: designOf(path)! })),
  ...shops.map(({ id }) => ({ path: '/index', page: designOf('/index', String(id))! })),
];

test('every item, category, page and picture that a design names exists', () => {
  const lost: string[] = [];
  // Collects each miss instead of failing at once, so a single run lists everything that is lost.
  const need = (found: unknown, what: string) => found || lost.push(what);
  for (const { path, page } of designs) {
    // `designData.body` is JSON inside JSON, so its quotes arrive with a backslash. Without
    // unescaping them, the `itemId` pattern would miss the items in block settings.
    const text = JSON.stringify(toPageData(path, page)).replaceAll('\\"', '"');
    for (const [, id] of text.matchAll(/"itemId":(\d+)/g)) need(findItem(id!), `${path} item ${id}`);
    for (const [, id] of text.matchAll(/\/items\/(\d+)/g)) need(findItem(id!), `${path} item ${id}`);
    for (const [, id] of text.matchAll(/frontCategoryId%5D=(\d+)/g)) need(findCategory(id!), `${path} ${id}`);
    for (const [, name] of text.matchAll(/\/picture\/banner\/([\w-]+)/g))
      need(banners.has(name!), `${path} ${name}`);
    for (const [, name] of text.matchAll(/\/picture\/shelf\/(\w+)/g)) need(shelves[name!], `${path} ${name}`);
    for (const [link] of text.matchAll(/\/activity\/[\w-]+/g))
      need(pagePaths.includes(link), `${path} ${link}`);
    // One entry can hold several ids joined by commas: `12,15` is checked as 12 and as 15.
    for (const { config } of page.blocks)
      for (const ids of Array.isArray(config.itemIds) ? config.itemIds : [])
        for (const id of String(ids).split(',')) need(findItem(id), `${path} ranks ${id}`);
  }
  expect(lost).toEqual([]);
});

test('the designs and the app know the same blocks', () => {
  // Both directions count: a placed block that the app lacks fails, and so does a known block that
  // no page places. The app's side isn't deduplicated, so a name both bundled and registered fails
  // as well.
  const registered = features.flatMap(({ parts = [] }) => parts).filter((name) => name.startsWith('design/'));
  const placed = designs.flatMap(({ page }) => page.blocks.map(({ component }) => `design/${component}`));
  // One that only the app knows is never opened by a test.
  expect([...new Set(placed)].toSorted()).toEqual([...Object.keys(bundled), ...registered].toSorted());
});

test('a page that the device already has comes as its hashes alone, a changed part with its content', () => {
  const data = toPageData('/index', designOf('/index')!);
  const nodes: DesignNode[] = JSON.parse(data.designData.body!);
  expect(nodes[0]).toMatchObject({ type: 'container', childIds: nodes.slice(1).map(({ id }) => id) });
  expect(nodes.length).toBeGreaterThan(15);
  const { pageHash, serviceHash, designHash } = data;
  const known = `${pageHash},${serviceHash},${designHash}`;
  expect(changedSince(known, data)).toEqual({ pageHash, serviceHash, designHash });
  // Only the middle hash is stale, so `serviceData` is the one part added to the three hashes.
  const outdated = `${pageHash},old,${designHash}`;
  expect(Object.keys(changedSince(outdated, data))).toEqual([
    'pageHash',
    'serviceHash',
    'designHash',
    'serviceData',
  ]);
  // Splits into three empty strings, which equal no 12-digit hash, so everything is sent.
  expect(changedSince(',,', data)).toEqual(data);
});

test('a reduced item is recommended at its reduced price, on iOS too', () => {
  const rows = designs.flatMap(({ page }) =>
    page.blocks.flatMap(({ data = {} }) => dataOf<Recommended>(data)?.itemRecommendDetails ?? []),
  );
  const reduced = rows.filter(({ id }) => dropPriceOf(findItem(id)!) !== undefined);
  // Guards against comparing two empty lists, which would pass without checking a single price.
  expect(reduced.length).toBeGreaterThan(5);
  expect(reduced.map((row) => row.iosPrice ?? row.lowPrice)).toEqual(
    reduced.map(({ id }) => dropPriceOf(findItem(id)!)),
  );
});
