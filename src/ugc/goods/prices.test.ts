/*
 * Pins down which price wins for purchased and found goods, at a fixed time so that the limits of
 * an activity can be tested to the millisecond.
 */
import { expect, test } from 'vitest';
import type { ItemDetailsEntry, SkuDTO } from '../records';
import { foundCandidate, purchasedCandidate, stampOf } from './prices';

const NOW = 1000;
/**
 * SKU 1 with its price of 1 is a decoy: the results must come from SKU 2.
 */
const details = (
  extraPrice: SkuDTO['extraPrice'],
  startAt?: number,
  expiredAt?: number,
): ItemDetailsEntry => ({
  item: { id: 1 },
  selectedSkuId: 2,
  skus: [
    { id: 1, price: 1 },
    { id: 2, price: 80, extraPrice },
  ],
  activityForSku: { activity: { id: 1, code: 'simple', startAt, expiredAt }, activityPrice: 40 },
});
/**
 * The same price for every platform, so the result doesn't depend on where the test runs.
 */
const platforms = (price: number) => ({
  originalPrice: 100,
  androidPrice: price,
  iosPrice: price,
  pcPrice: price,
  h5Price: price,
});

// Each pair is the list price and the price to pay. In the last two cases `NOW` equals the
// activity's end, which still counts, and its start, which doesn't yet.
test.each([
  ['no details', undefined, [50, 50]],
  ["the platform's price", details(platforms(70)), [100, 70]],
  ['a platform price of 0', details(platforms(0)), [100, 80]],
  ['a cut in its last millisecond', details(null, 0, NOW), [50, 40]],
  ['a cut that begins now', details(null, NOW, 2000), [50, 50]],
])('a purchase with %s', (_, entry, [price, discountPrice]) => {
  const { shown, goods } = purchasedCandidate(
    { itemId: 1, skuId: 2, salePrice: 50, itemInfo: {} },
    entry,
    NOW,
  );
  expect(goods).toMatchObject({ id: 1, price, discountPrice });
  expect([shown.price, stampOf(shown)]).toEqual([50, '已删除']);
});

test.each([
  [2000, 30],
  [500, 60],
])('a hit whose presale ends at %i shows and adds %i', (expiredAt, price) => {
  // The coupon comes first to show that it is skipped.
  const activities = [{ code: 'coupon' }, { code: 'presell', startAt: 0, expiredAt, discountPrice: 30 }];
  const { shown, goods } = foundCandidate({ id: 1, lowPrice: 60, highPrice: 90, activities }, null, NOW);
  expect([shown.price, goods.discountPrice, goods.price]).toEqual([price, price, 90]);
});
