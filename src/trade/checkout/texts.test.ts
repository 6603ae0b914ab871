import { expect, test } from 'vitest';
import type { CouponBenefit, PreOrderAnswer } from './records';
import { couponText, invoiceText, shipFeeText, sumLines } from './texts';

const order = (fields: Partial<PreOrderAnswer>): PreOrderAnswer => ({
  priceInfo: { totalFee: 0 },
  shipFee: { shipFeeTotal: 0 },
  ...fields,
});

test.each([
  [null, '计算中'],
  [0, '快递 免邮'],
  [600, '快递 ¥6.00'],
])('a delivery fee of %s reads %s', (shipFeeTotal, text) =>
  expect(shipFeeText(order({ shipFee: { shipFeeTotal } }))).toBe(text),
);

test.each([
  [[], 0, '无'],
  [[false], 0, '不使用优惠券'],
  [[false, true], 500, '-¥5.00（优惠3件商品）'],
])('coupons in use %j that save %i fen read %s', (uses, couponTotal, text) => {
  const availableList = uses.map((checked) => ({ activity: { id: 1, checked } }) as CouponBenefit);
  const priceInfo = { totalFee: 0, couponTotal, couponEffectQuantity: 3 };
  expect(couponText(order({ couponInfo: { availableList }, priceInfo }))).toBe(text);
});

test.each([
  [{}, 1, '不开发票'],
  [{ id: 1, invoiceKind: 2, title: '林知夏' }, 0, '林知夏'],
  [{ id: 1, invoiceKind: 3, title: '工作室' }, 1, '增值税专用发票'],
  [{ id: 1, invoiceKind: 3, title: '工作室' }, 0, '不开发票'],
] as const)('the title %j, where VAT invoices are %i, reads %s', (title, supportVATInvoice, text) =>
  expect(invoiceText(order({ supportVATInvoice }), title)).toBe(text),
);

test('the sums leave out what is nothing, and what the server hides', () => {
  const priceInfo = {
    totalFee: 0,
    skuTotalFee: 900,
    shopDiscountFee: 0,
    platformDiscountFee: 100,
    benefitDiscountFee: 800,
  };
  expect(
    sumLines(
      order({ priceInfo, shipFee: { shipFeeTotal: 600 }, visibleInfo: { shoppingCardInfoVisible: true } }),
    ),
  ).toEqual([
    ['商品总价', '¥9.00'],
    ['平台优惠', '-¥1.00'],
    ['礼品卡', '-¥8.00'],
  ]);
});
