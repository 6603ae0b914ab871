/*
 * Checks the pure helpers behind the item details: grouping attributes into tables, picking out
 * basic facts and numbering pictures in HTML. Each test passes small literal data straight in, so
 * no store or server is involved.
 */
import { expect, it } from 'vitest';
import { basicAttributesOf } from '../page/works';
import { tablesOf } from './attributes';
import { withAlbum } from './rich-text';

const attribute = (group: string, attrKey: string, attrVal: string) => ({ group, attrKey, attrVal });

// The empty '译者' gets no row, `weight` is renamed and lands in the DEFAULT table ahead of '开本'
// because its group comes first, and SERVICE, having no title of its own, falls back to the BASIC
// one.
it('puts the facts into tables, without empty ones and under readable names', () => {
  const tables = tablesOf([
    { group: 'BASIC', otherAttributes: [attribute('BASIC', '作者', '鲁迅'), attribute('BASIC', '译者', '')] },
    { group: 'USER_DEFINED', otherAttributes: [attribute('USER_DEFINED', 'weight', '300克')] },
    { group: 'DEFAULT', otherAttributes: [attribute('DEFAULT', '开本', '32开')] },
    { group: 'SERVICE', otherAttributes: [attribute('SERVICE', '售后', '七天')] },
  ]);
  expect(tables.map(({ title, rows }) => [title, ...rows.map((row) => row.attrKey)])).toEqual([
    ['版权信息', '作者'],
    ['基础信息', '重量', '开本'],
    ['版权信息', '售后'],
  ]);
});

it('names no author or publisher who is missing', () => {
  const rows = [attribute('BASIC', '作者', null as never), attribute('BASIC', '译者', '傅雷')];
  const item = { id: 1, name: '书', status: 1, otherAttributes: [{ group: 'BASIC', otherAttributes: rows }] };
  expect(basicAttributesOf(item)).toEqual([rows[1]]);
});

// With `first` at 2 the two pictures get the numbers 2 and 3, while `pictures` itself still starts
// at index 0.
it("numbers a text's pictures from where the ones before it ended", () => {
  const text =
    '<p>一</p><br><IMG alt="x" src="//img.example/a.jpg?a=1&amp;b=2"><img data-src="no" src=\'/b.png\'>';
  const { html, pictures } = withAlbum(text, 390, 2);
  expect(pictures).toHaveLength(2);
  expect(pictures[0]).toContain('a=1&b=2');
  expect(html).toMatch(/^<p>一<\/p><div data-message="2"><img src="[^"]*"><\/div><div data-message="3">/);
});
