import { expect, test } from 'vitest';
import { entryIndexOf, jumpTo } from './chapters';

const catalog = ['1.html', '1.html#b', '2.html#a', '2.html#b', '3.html'].map((href) => ({
  href,
  title: href,
  readAble: href !== '3.html',
}));

test.each([
  [undefined, 0],
  ['1.html', 0],
  ['1.html#b', 1],
  ['2.html', 3],
  ['4.html', -1],
])('the position %s lies in entry %i', (href, index) => {
  expect(entryIndexOf(catalog, href)).toBe(index);
});

test.each([
  [0, { chapterHref: '1.html', chapterProgress: 0, progress: 0 }],
  [100, { chapterHref: '1.html', chapterProgress: 1, progress: 0.1 }],
  [200, { chapterHref: '2.html#a', chapterProgress: 0.333, progress: 0.2 }],
  [501, 'locked'],
  [2000, 'locked'],
])('the slider at %i', (value, jump) => {
  expect(jumpTo(value, catalog, [100, 0, 300, 100, 500])).toEqual(jump);
});
