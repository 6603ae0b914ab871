/*
 * Checks the steps that progressOf builds and the fen that refundFen reads from typed text.
 */
import { expect, test } from 'vitest';
import { progressOf } from './progress';
import { refundFen } from './refund-amount';

// The last column is the current index. Code 191 completes the fifth step, at index 4, and so
// gives 5; 199 belongs to no step and gives 0.
test.each([
  ['return', 120, '提交申请 商家审核 待退回货物 退款处理 售后完成', 2],
  ['return', 191, '提交申请 商家审核 商家收货 退款处理 售后完成', 5],
  ['return', 102, '提交申请 商家审核 售后取消', 2],
  ['return', 199, '提交申请 商家审核 商家收货 退款处理 售后完成', 0],
  ['replacement', 170, '提交申请 商家审核 商家收货 待商家换货 售后完成', 3],
  ['replacement', 191, '提交申请 商家审核 商家收货 退款处理 售后完成', 5],
  ['replacement', 210, '提交申请 商家审核 商家收货 售后完成', 3],
  ['only_refund', -191, '提交申请 商家审核 退款处理 售后完成 退款失败', 4],
] as const)('a %s in status %i', (type, code, titles, current) => {
  expect(progressOf(type, code)).toEqual({ titles: titles.split(' '), current });
});

// The cap is 2000 fen, so "99" yields 2000 and not 9900.
test.each([
  ['12.346', 1235],
  ['1.005', 101],
  ['0', 0],
  ['99', 2000],
  ['', undefined],
  ['-1', undefined],
  ['1e2', undefined],
  ['十元', undefined],
])('"%s" of at most 20 yuan', (typed, fen) => expect(refundFen(typed, 2000)).toBe(fen));
