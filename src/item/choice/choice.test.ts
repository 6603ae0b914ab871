import { describe, expect, it } from 'vitest';
import type { Sku } from '../records';
import { isOffered, missingIn, maxQuantityOf, skuOf, valuesAtStart, withValue, type Values } from './choice';

const sku = (id: number, values: Values, enable = true): Sku => ({
  id,
  enable,
  attributes: Object.entries(values).map(([attrKey, attrVal]) => ({ attrKey, attrVal })),
});
const 红M = sku(1, { 颜色: '红', 尺寸: 'M' });
const 红L = sku(2, { 颜色: '红', 尺寸: 'L' }, false);
const 蓝L = sku(3, { 颜色: '蓝', 尺寸: 'L' });
const skus = [红M, 红L, 蓝L];

describe('a value can be chosen when something that is sold has it beside the others', () => {
  it.each<[Values, boolean]>([
    [{}, true],
    [{ 颜色: '红' }, true],
    [{ 颜色: '红', 尺寸: 'M' }, true],
    [{ 颜色: '红', 尺寸: 'L' }, false],
    [{ 颜色: '蓝', 尺寸: 'M' }, false],
    [{ 颜色: '蓝', 尺寸: 'L' }, true],
  ])('%j: %s', (values, offered) => expect(isOffered(skus, values)).toBe(offered));

  it('holds for more values than an integer has bits', () => {
    const many = Array.from({ length: 40 }, (_, at) => sku(at, { 编号: `${at}`, 色: at % 2 ? '深' : '浅' }));
    const offered = many.filter((_, at) => isOffered(many, { 编号: `${at}`, 色: '深' }));
    expect(offered.map(({ id }) => id)).toEqual(many.map(({ id }) => id).filter((id) => id % 2));
  });
});

it.each<[readonly Sku[], Values, Sku | undefined]>([
  [skus, { 颜色: '红' }, undefined],
  [skus, { 颜色: '红', 尺寸: 'M', 刻字: '有' }, 红M],
  // Of two SKUs with the same values, the enabled one wins.
  [[红L, { ...红L, id: 9, enable: true }], { 颜色: '红', 尺寸: 'L' }, { ...红L, id: 9, enable: true }],
  [[{ id: 5, enable: true }], {}, { id: 5, enable: true }],
])('names a SKU completely or not at all (%#)', (all, values, named) => {
  expect(skuOf(all, values)).toEqual(named);
});

it('a second tap takes a value back; what is missing is named in order', () => {
  const chosen = withValue({ 尺寸: 'M' }, '颜色', '红');
  expect(chosen).toEqual({ 尺寸: 'M', 颜色: '红' });
  expect(missingIn(蓝L, chosen)).toEqual([]);
  expect(missingIn(蓝L, withValue(chosen, '颜色', '红'))).toEqual(['颜色']);
  expect(missingIn(蓝L, {})).toEqual(['颜色', '尺寸']);
});

const group = (attrKey: string, ...values: string[]) => ({
  attrKey,
  skuAttributes: values.map((attrVal) => ({ attrKey, attrVal })),
});
it.each([
  [[group('面值', '100元')], { 面值: '100元' }],
  [[group('面值', '100元', '200元')], {}],
  [[group('面值', '100元'), group('封面', '梅')], {}],
  [[], {}],
])('begins with what is no choice (%#)', (groups, values) => expect(valuesAtStart(groups)).toEqual(values));

it.each([
  [0, 1],
  [3, 3],
  [200, 200],
  [900, 200],
])('of a stock of %i at most %i at once', (stock, most) => expect(maxQuantityOf(stock)).toBe(most));
