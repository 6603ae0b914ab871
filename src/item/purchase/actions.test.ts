import { describe, expect, it } from 'vitest';
import type { PriceActivity } from '../price/activity';
import type { FullItem } from '../records';
import { actionsOf, sheetButtons, type Purpose } from './actions';

interface Case {
  item?: Partial<FullItem>;
  dto?: object;
  hasStock?: boolean;
  total?: number;
  presale?: PriceActivity['phase'];
  subCode?: string;
}
const situation = ({ item, dto, presale, subCode, hasStock = true, total = 1000 }: Case) => {
  const fullItemDTO = { item: { id: 1, name: '', status: 1, businessType: 2, ...dto } };
  const facts = { fullItemDTO, rootCategoryId: 1, isCourse: false, isPaid: false, ...item };
  const priceActivity: PriceActivity | undefined = presale && { kind: 'presale', phase: presale };
  return [facts, { hasStock, total, priceActivity, activity: { id: 1, subCode } }] as const;
};
const course = { isCourse: true };
const help = { friendHelp: [{ activity: { id: 7 } }] };

describe('the bar at the foot offers what fits the item', () => {
  it.each<[string, Case, string]>([
    ['a book', {}, '加入购物车 立即购买'],
    ['sold out', { hasStock: false }, '已售罄'],
    ['off the shelf', { dto: { status: -1 } }, '已售罄'],
    ['a gift', { dto: { businessType: 8 } }, '当前商品为赠品，无法单独购买'],
    ['a gift card', { item: { rootCategoryId: 11 } }, '加入卡清单 立即购买'],
    ['only bought alone', { item: { exclusive: true } }, '立即购买'],
    ['one to an order', { item: { limitQuantityExclusive: 1 } }, '立即购买'],
    ["a partner's", { item: { rootCategoryId: 100 } }, '立即购买'],
    ['friends can help', { item: { activities: help } }, '加入购物车 助力领券'],
    ['an empty list of helps', { item: { activities: { friendHelp: [] } } }, '加入购物车 立即购买'],
    ['announced', { presale: 'before', hasStock: false }, '(支付定金)'],
    ['in presale', { presale: 'on' }, '支付定金'],
    ['reserved without paying', { presale: 'on', subCode: 'freeOrder' }, '立即预约'],
    ['presale sold out', { presale: 'on', hasStock: false }, '已售罄'],
    ['a course', { item: course, hasStock: false }, '加入购物车 立即购买'],
    ['a course in the cart', { item: { ...course, inCart: true } }, '(已加购物车) 立即购买'],
    ['a course that is bought', { item: { ...course, isPaid: true } }, '立即播放'],
    ['a free course', { item: course, total: 0 }, '立即播放'],
  ])('%s: %s', (_name, given, expected) => {
    const actions = actionsOf(...situation(given));
    expect(actions.map(({ text, disabled }) => (disabled ? `(${text})` : text)).join(' ')).toBe(expected);
  });
});

describe('the choice ends in the buttons that it was opened for', () => {
  it.each<[string, Case & { purpose?: Purpose; isLoading?: boolean }, string]>([
    ['only to choose', {}, '加入购物车1 立即购买2'],
    ['only to choose, bought alone', { item: { exclusive: true } }, '立即购买2'],
    ['for the cart', { purpose: 1 }, '加入购物车1'],
    ['for the card list', { purpose: 1, item: { rootCategoryId: 12 } }, '加入卡清单1'],
    ['to buy', { purpose: 2 }, '立即购买2'],
    ['sold out', { purpose: 1, hasStock: false }, '(已售罄)'],
    ['loading', { purpose: 1, isLoading: true }, '(加载中)'],
    ['announced', { presale: 'before' }, '(支付定金2)'],
    ['in presale', { presale: 'on', purpose: 2 }, '支付定金2'],
  ])('%s: %s', (_name, { purpose, isLoading = false, ...given }, expected) => {
    const [item, rest] = situation(given);
    const buttons = sheetButtons(item, { ...rest, purpose, isLoading }).map(
      ({ text, purpose: leads = '', disabled }) => (disabled ? `(${text}${leads})` : `${text}${leads}`),
    );
    expect(buttons.join(' ')).toBe(expected);
  });
});
