/*
 * Pins the exact wording of `headText` and `lineText` for the same promotions, as the two differ
 * in details such as 8折 against 8.0折. Gift texts are checked apart, through `lineText` only,
 * because they also depend on the number taken and on the page.
 */
import { expect, test } from 'vitest';
import type { CartPromotion } from '../records';
import { headText, lineText, type PromotionProgress } from './texts';

type Details = NonNullable<NonNullable<CartPromotion['display']>['details']>;
const told = (key: string, satisfied: boolean, details: Details) => ({
  satisfied,
  display: { key, details },
});

// Each row holds a promotion, then its `headText`, then its `lineText`. Amounts are in fen, so a
// fee of 10_000 reads as 100.00. The last two rows expect empty texts: one for an unknown key, one
// for missing details.
test.each([
  [
    told('deduction', true, { fee: 10_000, discount: 1000 }),
    '活动商品已购满100.00（已减¥10.00）',
    '活动商品已购满¥100.00（已减¥10.00）',
  ],
  [
    told('deduction', false, { quantity: 3, discount: 2000 }),
    '活动商品购满3件，即可享受满减优惠',
    '活动商品购满3件，即可享受满减优惠',
  ],
  [
    told('percent.discount', false, { quantity: 3, percent: 85 }),
    '活动商品购满3件，即可享受8.5折优惠',
    '活动商品满3件享8.5折',
  ],
  [
    told('percent.discount', false, { fee: 5000, percent: 80 }),
    '活动商品购满50.00，即可享受8折优惠',
    '活动商品购满¥50.00享8.0折',
  ],
  [
    told('per.deduction', false, { fee: 5000, discount: 500 }),
    '活动商品每满¥50.00 减¥5.00',
    '活动商品每满¥50.00减¥5.00',
  ],
  [
    told('step.deduction', false, { fee: 6000, discount: 500 }),
    '活动商品购满¥60.00，即可享受满减优惠',
    '活动商品满¥60.00，即可享受满减优惠',
  ],
  [
    told('emit.coupon', true, { fee: 15_000 }),
    '活动商品已购满¥150.00，订单完成后赠送优惠券',
    '活动商品已购满¥150.00，订单完成后赠送优惠券',
  ],
  [told('news', true, { fee: 1 }), '', ''],
  [{ satisfied: true, display: { key: 'deduction' } }, '', ''],
])('%o', (promotion, head, line) => {
  expect(headText(promotion)).toBe(head);
  expect(lineText(promotion)).toBe(line);
});

/**
 * Two items are needed and up to three gifts allowed, so with two taken one is left.
 */
const gifts = (satisfied: boolean, validGiftNum: number, more: Partial<PromotionProgress> = {}) =>
  lineText({
    ...told('emit.free.gift', satisfied, { quantity: 2, limitedQuantity: 3 }),
    validGiftNum,
    ...more,
  });

test('gifts: how many there are, how many are taken, and where they can be changed', () => {
  expect(gifts(false, 0)).toBe('活动商品购满2件，可领取赠品3件');
  expect(gifts(true, 0)).toBe('活动商品已购满2件，可领取赠品3件');
  expect(gifts(true, 2)).toBe('活动商品已购满2件，您已领取赠品2件，还能领取1件');
  expect(gifts(true, 3)).toBe('活动商品已购满2件，您已领取赠品3件');
  const note = '，满足活动条件可在购物车更换赠品';
  const routeName = 'PreOrder';
  expect(gifts(true, 0, { routeName })).toBe(`活动商品已购满2件，您可以返回购物车领取赠品${note}`);
  expect(gifts(true, 0, { routeName, quickBuy: true })).toBe(`活动商品已购满2件，可领取赠品3件${note}`);
});
