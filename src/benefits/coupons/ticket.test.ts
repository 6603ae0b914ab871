/*
 * Pins down the texts of a ticket, the check of a coupon's start and the choice of its look. Each
 * table row is one case, and times are passed in, so no result depends on the real clock.
 */
import { expect, test } from 'vitest';
import type { Coupon } from './records';
import { appearanceOf, isInValidPeriod, ticketName } from './ticket';

const rule = (details: object, key = ''): Coupon => ({ display: { key, details } });

// Amounts in fen lose their decimals from 10000 up: 9999 reads ¥99.99, while 10000 reads ¥100. A
// discount is handled before the key, so `fixed.price.best` gives 抵扣券 only without one.
test.each<[Coupon, string]>([
  [rule({ discount: '9999', fee: '9999' }), '¥99.99，满99.99元可用'],
  [rule({ discount: '10000', fee: '10000' }), '¥100，满100元可用'],
  [rule({ discount: '500', fee: '0' }, 'fixed.price.best'), '¥5.00，无金额门槛'],
  [{ ...rule({ discount: '500', fee: '0' }), type: 20 }, '¥5.00，包邮'],
  [{ ...rule({ percent: '80', fee: '0' }), type: 20 }, '8.0折，无金额门槛'],
  [rule({ percent: '85', quantity: '2', maxQuantity: '3' }), '8.5折，满2件可用，最多3件享受优惠'],
  [rule({ percent: '85', discount: '0', fee: '0', maxQuantity: '0' }), '8.5折，无金额门槛'],
  [rule({}, 'fixed.price.best'), '抵扣券'],
  [rule({ amount: '5000', quantity: '3' }, 'quantity.fixed.price'), '¥50.00，3件'],
  [
    {
      ...rule({ amount: '12000' }),
      activity: { id: 1, extra: { exclusive: true, exclusiveLabel: '专享价' } },
    },
    '¥120.00，专享价',
  ],
  [{ activity: null, display: null }, '0折'],
])('%j reads %s', (coupon, text) => expect(ticketName(coupon)).toBe(text));

// A missing or empty start must count as already begun.
test.each([
  [undefined, true],
  ['', true],
  ['2026-12-01 00:00:00', true],
  ['2026-12-31', false],
])('a coupon whose start is %j can be used on December 26: %s', (startAt, isValid) =>
  expect(isInValidPeriod({ activity: { id: 1, startAt } }, Date.parse('2026-12-26T12:00'))).toBe(isValid),
);

// The end is exclusive: 19 still runs, 20 is gray. An `errorMsg` outranks `canSelected`, which
// outranks the dates.
test.each([
  [{ usedStatus: 0 }, 15, 'normal'],
  [{ usedStatus: '0' }, 5, 'inactive'],
  [{ usedStatus: 1 }, 15, 'gray'],
  [{ usedStatus: 9 }, 25, 'normal'],
  [{ currentTime: 19 }, 15, 'normal'],
  [{ currentTime: 20 }, 15, 'gray'],
  [{ canSelected: true }, 5, 'normal'],
  [{ canSelected: true, errorMsg: '还差1元' }, 15, 'inactive'],
])('a coupon valid from 10 to 20 with %j looks at %i %s', (more, now, look) =>
  expect(appearanceOf({ activity: { id: 1, startAt: 10, expiredAt: 20 }, ...more }, now)).toBe(look),
);
