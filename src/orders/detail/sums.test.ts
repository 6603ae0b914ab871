import { expect, test } from 'vitest';
import type { Order } from '../records';
import { balanceSums, presaleDue, presaleStep, regularSums } from './sums';

test.each([
  [100, 0, 0],
  [201, 1, 1],
  [200, 2, 2],
  [501, 0, 0],
  [503, 1, 1],
  [503, 2, 2],
  [500, 0, undefined],
])('a presale of status %i with %i payments has %s steps done', (status, payments, done) => {
  const paymentInfos = [1, 2].map((stage) => ({ stage, payAt: stage <= payments ? 1000 : null }));
  expect(presaleStep({ status, paymentInfos } as unknown as Order)).toBe(done);
});

test('each amount of an order stands in its own row', () => {
  const order = {
    totalFee: 10_000,
    originalShippingFee: 600,
    shippingFeeDiscount: 100,
    shopDiscount: 200,
    platformDiscount: 300,
    benefitDiscount: 400,
    memberPointsDiscount: 0,
    paymentInfos: [
      { stage: 1, originAmount: 2000 },
      { stage: 2, originAmount: 8000 },
    ],
  } as unknown as Order;
  expect(regularSums(order).join(' ')).toBe(
    '商品总额,¥100.00 运费金额,¥6.00 运费优惠,-¥1.00 店铺优惠,-¥2.00 平台优惠,-¥3.00 礼品卡,-¥4.00',
  );
  expect(balanceSums(order).join(' ')).toBe(
    '商品总价,¥100.00 定金,¥20.00 商品尾款,¥80.00 平台优惠,-¥3.00 店铺优惠,-¥2.00 运费,¥6.00 运费优惠,-¥1.00 礼品卡,-¥4.00',
  );
});

test.each([
  [100, 2000, '2026-12-28 09:00:00前支付定金'],
  [201, 7000, '2027-01-15 00:00:00前支付尾款'],
  [200, undefined, undefined],
])('a presale of status %i asks for %s fen, %s', (status, amount, deadline) => {
  const order = {
    status,
    paymentInfos: [
      { stage: 1, originAmount: 2500, paymentAmount: 2000 },
      { stage: 2, originAmount: 9000, paymentAmount: 7000 },
    ],
    autoCancelTime: '2026-12-28 09:00:00',
    presaleLastPayEndTime: '2027-01-15 00:00:00',
  };
  const due = presaleDue(order as unknown as Order);
  expect([due?.amount, due?.deadline]).toEqual([amount, deadline]);
});
