/*
 * Defines the member privileges and the five levels, and `levelFor` picks a level from the total
 * spending.
 */
import type { MemberEquity, MemberLevel } from '../../src/benefits/member/records';

/**
 * The order matters, as each level takes a longer run from the start: the first gets four
 * privileges, the fifth all eight.
 */
const equities = (
  [
    ['coin', '购物积分', '订单完成后，实付金额每满一元得一分，运费不计。'],
    ['coupon', '会员领券', '领券中心的优惠券常换常新，整点还有大额券。'],
    ['parcel', '满额包邮', '同一店铺实付满59元包邮，偏远地区除外。'],
    ['talk', '专属客服', '找书、催单、开发票，都由熟悉您的客服为您办理。'],
    ['ebook', '新书先读', '重点新书上市之前，先读到它的第一章。'],
    ['goods', '门店茶座', '到门店看书时，凭会员身份免费用茶一盏。'],
    ['listen', '讲座留座', '门店的作者讲座，为您保留前排的座位。'],
    ['rank', '年度赠书', '每年岁末，由店长挑一本书寄给您。'],
  ] as const
).map(([icon, name, description], at): MemberEquity => ({
  id: at + 1,
  name,
  description,
  logo: `/picture/icon/${icon}.png`,
}));

/** The lowest first. `from` is the spending needed, in fen. Each level adds a privilege. */
export const levels = (
  [
    ['书童', 0],
    ['秀才', 30_000],
    ['举人', 100_000],
    ['进士', 500_000],
    ['状元', 1_000_000],
  ] as const
).map(([name, from], at): MemberLevel & { from: number } => ({
  id: at + 1,
  level: at + 1,
  name,
  from,
  logo: `/picture/level/${at + 1}.png`,
  equityList: equities.slice(0, 4 + at),
}));

/**
 * Relies on the ascending order and on the first threshold being 0. Spending 120_000 fen gives 举人,
 * and exactly 30_000 already gives 秀才.
 */
export const levelFor = (spent: number) => levels.findLast(({ from }) => spent >= from)!;
