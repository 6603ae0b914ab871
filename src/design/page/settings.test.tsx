/*
 * Checks through `cellsOf`, `pagesOf` and the two helpers that a setting saved as text gives the
 * same result as one saved as a value.
 */
import { expect, test } from 'vitest';
import { cellsOf } from '../blocks/layout-cells';
import { pagesOf } from '../goods/SectionsPopular';
import { isOn, positive } from './settings';

const image = { src: '/a.png' };
const layout = (proportion: string | number) =>
  cellsOf({ proportion, children: [{ proportion, images: [image] }] }, 'x', 375, 100);

test('a setting counts the same as a text and as a value', () => {
  expect(layout(1)).toEqual([{ picture: image, left: 0, top: 0, width: 375, height: 100 }]);
  expect(layout('1')).toEqual(layout(1));
  const goods = [1, 2, 3, 4, 5];
  // Two goods per line and one line per page make pages of two, so five goods end in a short page.
  expect(pagesOf(goods, { itemInLine: 2, lineSizes: 1 })).toEqual([[1, 2], [3, 4], [5]]);
  expect(pagesOf(goods, { itemInLineType: 2 })).toEqual([goods]);
  expect([true, 'true', false, 'false', undefined].map(isOn)).toEqual([true, true, false, false, false]);
});

// `Number('')` is 0 and `Number('x')` is NaN; neither is above 0, so both give 1.5.
test('an emptied or impossible duration is replaced: a carousel would race', () => {
  expect([2, '2.5', '', 0, '0', -1, undefined, 'x'].map((time) => positive(time, 1.5))).toEqual([
    2, 2.5, 1.5, 1.5, 1.5, 1.5, 1.5, 1.5,
  ]);
});
