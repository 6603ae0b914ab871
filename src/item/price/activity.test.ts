import { describe, expect, it } from 'vitest';
import type { Sku, SkuActivity } from '../records';
import { activityAt, pricesOf } from './activity';

const [start, end] = [1000, 2000];
const offer = (code: string, more: object = {}): SkuActivity => ({
  activity: { id: 1, code, startAt: start, expiredAt: end, ...more },
  activityPrice: 700,
});

describe('an activity changes the price between its start and its end', () => {
  it.each<[SkuActivity, number, string | undefined]>([
    [{}, 1500, undefined],
    [offer('coupon'), 1500, undefined],
    [offer('simple'), 999, 'drop before'],
    [offer('simple'), 1000, 'drop on'],
    [offer('simpleCategory'), 1999, 'drop on'],
    [offer('simple'), 2000, undefined],
    [offer('presell'), 999, 'presale before'],
    [offer('presell', { startAt: '1000', expiredAt: '2000' }), 1500, 'presale on'],
    [offer('presell'), 2000, undefined],
    [offer('simple', { startAt: null, expiredAt: null }), 9e12, 'drop on'],
  ])('%j at %i: %s', (given, now, state) => {
    const found = activityAt(given, now);
    expect(found && `${found.kind} ${found.phase}`).toBe(state);
  });
});

describe('the page and the choice show the same price', () => {
  const dto = { item: { id: 1, name: '', status: 1, lowPrice: 900 } };
  const sku: Sku = { id: 1, price: 1000, extraPrice: { originalPrice: 1200 } };
  const deposit = offer('presell', { extra: { deposit: 200 } });
  it.each<[string, Sku | undefined, SkuActivity, number, object]>([
    ['without an activity', sku, {}, 1500, { amount: 1000, original: 1200 }],
    ['without a SKU', undefined, {}, 1500, { amount: 900, original: 0 }],
    ['of a SKU without a price of its own', { id: 1 }, {}, 1500, { amount: 900, original: 0 }],
    ['before a drop', sku, offer('simple'), 999, { amount: 1000, usual: 1000 }],
    ['in a drop', sku, offer('simple'), 1000, { amount: 700, usual: 1000, original: 1200 }],
    ['after a drop', sku, offer('simple'), 2000, { amount: 1000 }],
    ['of a presale: its deposit', sku, deposit, 1500, { amount: 200, total: 700 }],
    ['of a presale without a deposit', sku, offer('presell'), 1500, { amount: 0 }],
    ['that was never higher', { ...sku, extraPrice: { originalPrice: 1000 } }, {}, 0, { original: 0 }],
  ])('%s', (_name, chosen, given, now, prices) => {
    expect(pricesOf(dto, chosen, given, activityAt(given, now))).toMatchObject(prices);
  });
});
