/*
 * Checks the size arithmetic of resize requests, then draws each item and banner and looks for
 * broken or heavy SVG markup. The drawing functions are called directly, without the routes, and
 * their results are kept as pairs of name and markup so that a failure names its picture.
 */
import { gzipSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { allItems } from '../catalogue';
import { bannerPicture, banners } from './banners';
import { bookPicture } from './books';
import { coursePicture, goodsPicture } from './goods';
import { parseResize, sizeFor } from './resize';

const shape = { width: 750, height: 300 };

// For w_375,h_100 the shares are 0.5 and 0.333; lfit takes the smaller, giving 250 by 100. w_99999
// is capped at 4096 and h_-5 is ignored, so the height follows the width: 300 × 4096 / 750 rounds
// to 1638.
test.each([
  [undefined, 750, 300, 'xMidYMid meet'],
  ['image/resize,m_lfit,limit_0,w_375', 375, 150, 'xMidYMid meet'],
  ['image/resize,m_lfit,limit_0,w_375,h_100/format,webp/quality,q_50', 250, 100, 'xMidYMid meet'],
  ['image/resize,m_mfit,limit_0,w_375,h_300', 750, 300, 'xMidYMid meet'],
  ['image/resize,m_fill,limit_0,w_200,h_200', 200, 200, 'xMidYMid slice'],
  ['image/resize,m_fixed,w_99999,h_-5', 4096, 1638, 'xMidYMid meet'],
  ['image/resize,w_abc<script>', 750, 300, 'xMidYMid meet'],
])('a picture of 750 by 300 asked for with %s', (process, width, height, aspect) => {
  expect(sizeFor(shape, parseResize(process))).toEqual({ width, height, aspect });
});

/** Finds what would break an SVG in a browser: unclosed tags, duplicate attributes, NaN or undefined values. */
function faults(svg: string): string[] {
  const open: string[] = [];
  const found: string[] = svg.match(/NaN|undefined|Infinity/g) ?? [];
  // Quoted values are matched whole, so a > inside one does not end the tag.
  for (const [, close, name = '', attributes = '', alone] of svg.matchAll(
    /<(\/?)(\w+)((?:[^>"]|"[^"]*")*?)(\/?)>/g,
  )) {
    const names = [...attributes.matchAll(/([\w-]+)="/g)].map(([, attribute]) => attribute);
    if (new Set(names).size < names.length) found.push(`${name}: ${names.join(' ')}`);
    if (close && open.pop() !== name) found.push(`</${name}>`);
    if (!close && !alone) open.push(name);
  }
  // Names left on the stack had no closing tag to take them off.
  return [...found, ...open];
}

test('every picture of the shop can be drawn and is small', () => {
  const pictures = [
    ...allItems.map((item): [string, string] => [
      item.name,
      item.courseType ? coursePicture(item) : item.author ? bookPicture(item) : goodsPicture(item),
    ]),
    ...[...banners].map(([name, banner]): [string, string] => [name, bannerPicture(banner).content]),
  ];
  expect(pictures.flatMap(([name, svg]) => faults(svg).map((fault) => `${name}: ${fault}`))).toEqual([]);
  expect(pictures.filter(([, svg]) => gzipSync(svg).length > 6000).map(([name]) => name)).toEqual([]);
});
