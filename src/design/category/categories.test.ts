/*
 * Checks how categoriesOf turns the service's tree and the designer's settings into one sorted
 * list, also when records are incomplete.
 */
import { expect, it } from 'vitest';
import { categoriesOf } from './categories';

const named = (id: number) => ({ id, name: `c${id}` });
/**
 * Puts the leaves into a single group with ten times the id: node(1, 11) has group 10 with leaf
 * 11. Without leaves there is no group either.
 */
const node = (id: number, ...leaves: number[]) => ({
  current: named(id),
  children: leaves.length ? [{ current: named(id * 10), children: leaves.map(named) }] : [],
});

it('matches the settings by id, drops empty categories and sorts the rest', () => {
  const carousel = { carouselItems: [{ url: 'three' }] };
  const categories = categoriesOf(
    [node(1, 11), node(2), node(3, 31), node(4, 41)],
    [
      { id: '3', order: 1, carousel },
      { id: 1, order: 2 },
    ],
  );
  // 3 and 1 follow their `order`, and 4, which has no settings, comes last. 2 has no leaves and is
  // dropped. The settings' '3' matches the number 3.
  expect(categories.map(({ id }) => id)).toEqual([3, 1, 4]);
  expect(categories[0]!.settings!.carousel).toBe(carousel);
  expect(categories[2]!.settings).toBeUndefined();
});

it('reads third-level categories with and without their wrapper', () => {
  const mixed = {
    current: named(1),
    children: [{ current: named(10), children: [named(11), { current: named(12) }] }],
  };
  expect(categoriesOf([mixed])[0]!.groups[0]!.items.map(({ id }) => id)).toEqual([11, 12]);
});

it('reads around missing names and records', () => {
  // The group lacks its own record but keeps its place under an empty name, while the leaf without
  // a record is dropped.
  const group = { current: null, children: [{ current: null }, named(11)] };
  // The first node has a leaf but no record of its own, so it is absent from the result.
  const nodes = [
    { ...node(1, 11), current: null },
    { current: { ...named(2), name: null as never }, children: [group] },
  ];
  expect(categoriesOf(nodes)).toMatchObject([
    { id: 2, name: '', groups: [{ name: '', items: [named(11)] }] },
  ]);
});
