/*
 * Checks the promotion texts row by row, each with a key, whether the cart qualifies, the
 * promotion's details and the expected wording.
 */
import { expect, it } from 'vitest';
import type { PromotionDisplay } from '../../trade/records';
import { generateBottomActivityText } from './activity-text';

it.each<[string, boolean, PromotionDisplay['details'], string]>([
  ['deduction', false, { quantity: 2, discount: 1000 }, '还差1件，即可享受满减优惠'],
  ['deduction', true, { quantity: 2, discount: 1000 }, '满足条件，已减10.00元'],
  ['deduction', false, { fee: 4000 }, '还差0元，即可享受满减优惠'],
  ['per.deduction', false, { fee: 5000, quantity: 3 }, '还差10.00元，即可享受每满减优惠'],
  ['step.deduction', false, { fee: 6050 }, '还差20.50元，即可享受阶梯满减优惠'],
  ['percent.discount', true, { percent: 85, discount: 1500 }, '满足条件，已打8.5折，已减15.00元'],
  ['percent.discount', false, { quantity: 3 }, '还差2件，即可享受满件折优惠'],
  ['percent.discount', false, { fee: 5000 }, '还差10.00元，即可享受满额折优惠'],
  ['emit.free.gift', true, { fee: 3000 }, '满足条件，可选赠品'],
  ['emit.coupon', false, { fee: 5000 }, '还差10.00元，订单完成后赠送优惠券'],
  ['unheard.of', true, null, ''],
])('%s, satisfied %s, %j', (key, satisfied, details, text) => {
  const promotion = {
    activityId: 1,
    activityCode: '',
    activityLabel: '',
    satisfied,
    display: { key, details },
  };
  expect(generateBottomActivityText({ promotion, summaryRealPrice: 4000, checkedItems: 1 })).toBe(text);
});
