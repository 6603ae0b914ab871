/*
 * Pins down which scanned texts count as the shop's own links, as a partner's, or as plain
 * barcodes, with many near misses that only resemble a known host. A second table covers the type
 * prefix that WeChat puts before a barcode.
 */
import { expect, test } from 'vitest';
import { classifyCode, withoutCodeType } from './codes';

const shop = 'http://localhost:8080';

// `toEqual` ignores keys that are undefined, so `{ kind: 'barcode' }` also matches a result with
// an undefined `chtk`.
test.each([
  ['9787991111014', { kind: 'barcode' }],
  ['javascript:alert(1)', { kind: 'barcode' }],
  ['https://evil.example/scancart?storeId=1&chtk=a', { kind: 'barcode', chtk: 'a' }],
  ['https://learning.example.evil.example/', { kind: 'barcode' }],
  ['https://learning.example/book/1', { kind: 'partner' }],
  [`${shop}/items/1?chtk=a%3Bb`, { kind: 'inner', url: `${shop}/items/1?chtk=a%3Bb`, chtk: 'a;b' }],
  [`${shop}/ScanCart?storeid=2`, { kind: 'store', storeId: '2' }],
  [`${shop}/scancart?storeid=2&storeId=3`, { kind: 'store', storeId: '3' }],
  [`${shop}/scancart/?storeid=2`, { kind: 'store', storeId: '2' }],
  [`${shop}@evil.example/scancart?storeId=1`, { kind: 'barcode' }],
  ['//evil.example/items/1', { kind: 'barcode' }],
  ['.evil.example/items/1', { kind: 'barcode' }],
  ['https://learning.example:1@evil.example/', { kind: 'barcode' }],
  ['https://evil.example\\.learning.example/', { kind: 'barcode' }],
  [`${shop}/scancart?storeId[a]=1`, { kind: 'store' }],
])('%s', (text, code) => expect(classifyCode(text)).toEqual(code));

// Only a known type and its comma are cut: `CODE_128,a,b` keeps its second comma, and
// `HELLO,WORLD` stays whole.
test.each([
  ['EAN_13,9787991111014', '9787991111014'],
  ['CODE_128,a,b', 'a,b'],
  [`${shop}/search?q=a,b`, `${shop}/search?q=a,b`],
  ['HELLO,WORLD', 'HELLO,WORLD'],
])('WeChat’s answer %s', (resultStr, code) => expect(withoutCodeType(resultStr)).toBe(code));
