/*
 * Checks how the server's codes and operation names become the texts and buttons that a shopper
 * sees. The cases run through the real tables, so changing a label or a button's emphasis there
 * means changing the expectation here.
 */
import { expect, test } from 'vitest';
import type { Order } from '../records';
import { skuAttributesFormat } from './attributes';
import { plainFirst, tidyOrderOperates, tidyReverseOperates } from './operates';
import { getOrderStatusText } from './status';

const presale = { bizCode: 'on_olpay_express_presale' };

// The last two rows belong together: a code without a table of its own uses the ordinary texts,
// which have 303, while presale has its own table without 303 and doesn't fall back.
test.each([
  [200, 'on_olpay_express', '待配货'],
  [200, 'on_olpay_pick', '待核销'],
  [200, 'virtual_shopping_card', '待卡密生成'],
  [100, presale.bizCode, '待支付定金'],
  [303, 'on_olpay_none_sollanstudy', '待生效'],
  [303, presale.bizCode, undefined],
])('status %i of %s reads %s', (code, bizCode, text) => {
  expect(getOrderStatusText(code, bizCode).text).toBe(text);
});

// A disabled button is written in brackets. In the first case the unknown operation vanishes and
// the plain cancel button moves ahead of the highlighted payment; in the second both group buttons
// are highlighted, so they keep their order after the invoice.
test.each<[string, Partial<Order>, string]>([
  ['pay buyerCancelBeforePay unheardOf', {}, '取消订单 支付'],
  ['pay buyerCancelBeforePay makeupInvoice', { isInGroup: 1 }, '补开发票 合并付款 合并取消'],
  ['pay', { ...presale, status: 100, canPayLast: 0, isForcePayment: 1 }, '支付定金'],
  ['pay', { ...presale, status: 100, canPayLast: 0, isForcePayment: 0 }, ''],
  ['pay', { ...presale, status: 201, canPayLast: 0, isForcePayment: 0 }, '(支付尾款)'],
  ['pay', { ...presale, status: 201, canPayLast: 1, isForcePayment: 0 }, '支付尾款'],
  ['pay', { ...presale, status: 201, canPayLast: 1, isForcePayment: 1 }, '继续支付'],
  ['', { operations: [{ text: 'confirm', operator: ['seller'] }, { text: 'pay' }] }, ''],
])('the buttons for "%s" of %o', (texts, fields, shown) => {
  // `fields` is spread after `operations`, so the last case replaces the list: one operation is
  // the seller's, the other names no operator, and no button is left.
  const operations = texts.split(' ').map((text) => ({ text, operator: ['buyer'] }));
  const buttons = plainFirst(tidyOrderOperates({ operations, ...fields } as Order));
  expect(buttons.map(({ name, disabled }) => (disabled ? `(${name})` : name)).join(' ')).toBe(shown);
});

// The first two events have no row in the table and are dropped.
test('an after-sale request offers only what the app can do', () => {
  const events = ['cancel_order_cancel', 'replacement_buyer_confirmed', 'replacement_buyer_delivery'];
  const buttons = tidyReverseOperates(events.map((event) => ({ event, operators: 'buyer' })));
  expect(buttons.map(({ name }) => name)).toEqual(['退回商品']);
});

test.each([
  ['[{"attrKey":"颜色","attrVal":"松绿"},{"attrKey":"内页","attrVal":"点阵"}]', '松绿/点阵'],
  ['{broken', ''],
  ['', ''],
  [null, ''],
])('attributes %s', (attributes, text) => expect(skuAttributesFormat(attributes)).toBe(text));
