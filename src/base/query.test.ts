/*
 * Checks the conversion between query texts and nested records in each direction, then as a round
 * trip. A separate test feeds in names that could reach an object's prototype.
 */
import { expect, test } from 'vitest';
import { parse, stringify } from './query';

test.each([
  ['a=1&b=%E4%B9%A6+x', { a: '1', b: '书 x' }],
  ['?a=1&a=2&a=3', { a: ['1', '2', '3'] }],
  ['a[]=1&a[]=2', { a: ['1', '2'] }],
  ['a[b]=1&a[c][d]=2', { a: { b: '1', c: { d: '2' } } }],
  ['l[0][id]=1&l[1][id]=2', { l: [{ id: '1' }, { id: '2' }] }],
  ['a&b=&=c&&d=x=y', { a: '', b: '', d: 'x=y' }],
  ['a=100%', { a: '100%' }],
  ['', {}],
])('%s', (text, record) => expect(parse(text)).toEqual(record));

test('a query reaches no prototype', () => {
  const read = parse('__proto__[x]=1&a[__proto__][x]=1&constructor[prototype][x]=1&toString=1');
  expect(({} as { x?: string }).x).toBeUndefined();
  // `__proto__` at the root is skipped while the record is built, whereas `constructor` and
  // `toString` become ordinary own keys.
  expect(Object.keys(read)).toEqual(['a', 'constructor', 'toString']);
  // Assigning the inner `__proto__` would have replaced this record's prototype with one that
  // holds x.
  expect(Object.getPrototypeOf(read['a'])).toBe(Object.prototype);
});

test.each([
  [{ a: 1, b: '书 &', c: undefined, d: null, e: false }, 'a=1&b=%E4%B9%A6%20%26&d=&e=false'],
  [{ ids: [1, 2] }, 'ids=1&ids=2'],
  [{ a: { b: { c: 1 } } }, 'a%5Bb%5D%5Bc%5D=1'],
])('%j is written as %s', (fields, text) => expect(stringify(fields)).toBe(text));

test('what is written reads the same again', () => {
  // Every leaf is a string and the plain array has two entries, because numbers come back as
  // strings and a one-entry array as a single value.
  const record = { a: { b: ['1', '2'] }, lines: [{ id: '1', sku: { n: '2' } }, { id: '3' }], 书: '店' };
  expect(parse(stringify(record))).toEqual(record);
});
