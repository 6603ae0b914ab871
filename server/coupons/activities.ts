import type { CouponOffer } from '../../src/trade/records';
import { findShop, type Item } from '../catalogue';
import { state } from '../core/state';
import { DAY_MS, HOUR_MS, startOfToday } from '../core/time';

const VALID_DAYS = 30;

interface Scope {
  text: string;
  shopId?: number;
  covers(item: Item): boolean;
}
/** Amounts are in yuan here, not in fen. */
type Rule = { fee: number; discount: number } | { quantity: number; percent: number };

export interface CouponActivity {
  id: number;
  name: string;
  scope: Scope;
  rule: Rule;
  /**
   * How it is obtained. `open`: anybody can collect it. `grab`: by phone number. `given`: by a code or as a reward.
   */
  way: 'open' | 'grab' | 'given';
  stock: number;
  /** How many were already handed out when the server started. */
  taken: number;
  /** How many one user may get. */
  limit: number;
  /** It is handed out only in the even (0) or the odd (1) hours. */
  hours?: 0 | 1;
}

const printedBooks = (text: string, ...categories: number[]): Scope => ({
  text,
  covers: ({ type, categoryId }) =>
    type === 2 && (!categories.length || categories.includes(Math.floor(categoryId / 100))),
});
const ofShop = (shopId: number): Scope => ({
  text: `限${findShop(shopId)!.name}商品`,
  shopId,
  covers: (item) => item.shopId === shopId && item.type <= 3,
});
const books = printedBooks('全场纸质图书可用');
const literature = printedBooks('限文学类纸质图书', 11, 12, 13);
const children = printedBooks('限少儿类纸质图书', 16);
const ebooks: Scope = { text: '限电子书', covers: ({ type }) => type === 3 };
const reading: Scope = { text: '纸质图书、电子书可用', covers: ({ type }) => type === 2 || type === 3 };
const goods: Scope = { text: '限文创、茶器与玩具', covers: ({ type }) => type === 1 };
const courses: Scope = { text: '限课程', covers: ({ type }) => type === 5 };

const off = (fee: number, discount: number): Rule => ({ fee, discount });
const activity = (
  id: number,
  name: string,
  scope: Scope,
  rule: Rule,
  more?: Partial<CouponActivity>,
): CouponActivity => ({
  id,
  name,
  scope,
  rule,
  way: 'open',
  stock: 5000,
  taken: 0,
  limit: 1,
  ...more,
});
const given = { way: 'given' } as const;
const unlimited = { ...given, limit: Infinity };

const couponActivities: readonly CouponActivity[] = [
  activity(501, '图书', books, off(100, 20), given),
  activity(502, '文学图书', literature, { quantity: 2, percent: 85 }, given),
  activity(503, '新人', books, off(50, 10), given),
  activity(504, '春日书单', books, off(80, 8), given),
  activity(505, '兑换券', books, off(60, 12), unlimited),
  activity(506, '购书返券', books, off(50, 10), unlimited),
  activity(507, '好友助力', reading, off(30, 5), given),
  activity(508, '好友助力', reading, off(50, 12), given),

  activity(511, '开卷有益', books, off(49, 5), { stock: 1000, taken: 362 }),
  activity(512, '书房好物', goods, off(99, 10)),
  activity(513, '电子书', ebooks, off(5, 2)),
  activity(514, '名家课程', courses, off(50, 10)),
  activity(515, '童书', children, { quantity: 3, percent: 80 }),
  activity(516, '文学经典', literature, off(199, 30)),
  activity(517, '囤书季', books, off(299, 50), { stock: 200, taken: 200 }),
  activity(518, '整点抢', books, off(79, 15), { stock: 500, taken: 415, hours: 0 }),
  activity(519, '整点抢', goods, off(129, 25), { stock: 500, taken: 288, hours: 1 }),

  activity(521, '书友礼包', books, off(39, 5), { way: 'grab' }),
  activity(522, '书友礼包', goods, off(69, 10), { way: 'grab' }),

  activity(602, '本店商品', ofShop(2), off(80, 8)),
  activity(604, '本店商品', ofShop(4), off(100, 12)),
  activity(606, '本店商品', ofShop(6), off(60, 5)),
  activity(613, '本店商品', ofShop(13), off(120, 15)),
];

export const findActivity = (id: unknown) => couponActivities.find((one) => one.id === Number(id));

/** How many have been handed out. */
export const handedOut = ({ id, taken }: CouponActivity) =>
  state(`coupons handed out of ${id}`, () => ({ count: taken }));
export const leftOf = (one: CouponActivity) => one.stock - handedOut(one).count;

/** The current period in which the coupon is handed out, or else the next one. */
export function windowOf({ hours }: CouponActivity) {
  if (hours === undefined)
    return { warmStartAt: startOfToday(), warmEndAt: startOfToday() + VALID_DAYS * DAY_MS };
  const hour = Math.floor(Date.now() / HOUR_MS);
  const warmStartAt = (hour % 2 === hours ? hour : hour + 1) * HOUR_MS;
  return { warmStartAt, warmEndAt: warmStartAt + HOUR_MS - 1 };
}

export const labelOf = ({ rule }: CouponActivity) =>
  'fee' in rule ? `满${rule.fee}减${rule.discount}` : `满${rule.quantity}件${rule.percent / 10}折`;

/** The row sent to the app, with the validity that the coupon would have if collected today. */
export function offerOf(one: CouponActivity): CouponOffer {
  const { id, name, rule } = one;
  const label = labelOf(one);
  return {
    activity: {
      id,
      label,
      desc: name + label,
      startAt: startOfToday(),
      expiredAt: startOfToday() + VALID_DAYS * DAY_MS - 1,
    },
    display:
      'fee' in rule
        ? {
            key: 'fee.discount',
            details: { fee: String(rule.fee * 100), discount: String(rule.discount * 100) },
          }
        : {
            key: 'quantity.percent',
            details: { quantity: String(rule.quantity), percent: String(rule.percent) },
          },
  };
}

/** Not filtered by user: the app keeps a coupon in the list and marks it as received. */
const onOffer = () =>
  couponActivities.filter((one) => one.way === 'open' && one.hours === undefined && leftOf(one) > 0);

export const couponsOfShop = (shopId: number) =>
  onOffer()
    .filter(({ scope }) => scope.shopId === shopId)
    .map(offerOf);

export const couponsOfItem = (item: Item) =>
  onOffer()
    .filter(({ scope }) => item.status === 1 && item.price > 0 && scope.covers(item))
    .map(offerOf);
