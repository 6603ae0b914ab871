/*
 * Holds the promotions that can apply to cart lines and calculates what each one saves.
 * `promotionsOf` picks an item's candidates in the order of the `promotions` array, and
 * `outcomeOf` applies one rule to totals that the caller has already added up. Amounts are in fen,
 * so 满100元 is a `fee` of 10,000. `outcomeOf` reads no cart state, which lets the whole cart and a
 * single promotion's progress share it.
 */
import type { PromotionDisplay } from '../../src/trade/records';
import type { Item } from '../catalogue';

/**
 * Exactly one of the two is set: the optional `undefined` field keeps an object with both from
 * compiling.
 */
type Threshold = { fee: number; quantity?: undefined } | { quantity: number; fee?: undefined };

/**
 * `percent` is the share still to pay, so 90 takes 10% off. `steps` must be in ascending order of
 * `fee`, because the reached step is searched for from the end.
 */
type Rule =
  | ({ key: 'deduction'; discount: number } & Threshold)
  | ({ key: 'percent.discount'; percent: number } & Threshold)
  | { key: 'per.deduction'; fee: number; discount: number }
  | { key: 'step.deduction'; steps: readonly { fee: number; discount: number }[] }
  | { key: 'emit.coupon'; fee: number }
  | ({ key: 'emit.free.gift'; gifts: readonly string[]; limit: number } & Threshold);

export interface Promotion {
  id: number;
  code: 'deduction' | 'emit' | 'emitFreeGift';
  label: string;
  describe: string;
  /** Absent for the mall's promotions, which span several shops. */
  shopId?: number;
  rule: Rule;
}

const mallPromotion: Promotion & { shops: readonly number[] } = {
  id: 7001,
  code: 'deduction',
  label: '满减',
  describe: '童书玩具同乐，满3件立减20元',
  shops: [7, 15],
  rule: { key: 'deduction', quantity: 3, discount: 2000 },
};

/** A line takes part in the first of its shop's promotions until the shopper chooses another. */
export const promotions: readonly Promotion[] = [
  mallPromotion,
  {
    id: 7201,
    code: 'deduction',
    label: '满减',
    describe: '满100元减15元',
    shopId: 2,
    rule: { key: 'deduction', fee: 10_000, discount: 1500 },
  },
  {
    id: 7202,
    code: 'deduction',
    label: '满折',
    describe: '满3件享9折',
    shopId: 2,
    rule: { key: 'percent.discount', quantity: 3, percent: 90 },
  },
  {
    id: 7301,
    code: 'deduction',
    label: '满减',
    describe: '满60元减5元，满120元减15元',
    shopId: 3,
    rule: {
      key: 'step.deduction',
      steps: [
        { fee: 6000, discount: 500 },
        { fee: 12_000, discount: 1500 },
      ],
    },
  },
  {
    id: 7401,
    code: 'deduction',
    label: '满折',
    describe: '满2件享8.5折',
    shopId: 4,
    rule: { key: 'percent.discount', quantity: 2, percent: 85 },
  },
  {
    id: 7601,
    code: 'deduction',
    label: '每满减',
    describe: '每满50元减5元',
    shopId: 6,
    rule: { key: 'per.deduction', fee: 5000, discount: 500 },
  },
  {
    id: 7121,
    code: 'emit',
    label: '返券',
    describe: '满150元返优惠券',
    shopId: 12,
    rule: { key: 'emit.coupon', fee: 15_000 },
  },
  {
    id: 7131,
    code: 'emitFreeGift',
    label: '赠品',
    describe: '满99元可选1件赠品',
    shopId: 13,
    rule: {
      key: 'emit.free.gift',
      fee: 9900,
      limit: 1,
      gifts: ['黄铜书签 一叶', '稿纸 绿格二十乘二十', '端石小砚'],
    },
  },
];

/** Promotions apply only to physical goods that are on sale, and not to presales. */
const isOnOffer = ({ type, presale, status }: Item) => (type === 1 || type === 2) && !presale && status === 1;

/**
 * The mall's promotion has no `shopId` and is recognised by identity, so it has to be passed on as
 * the same object, not as a copy.
 */
const covers = (promotion: Promotion, item: Item) =>
  promotion === mallPromotion ? mallPromotion.shops.includes(item.shopId) : promotion.shopId === item.shopId;

export const promotionsOf = (item: Item): Promotion[] =>
  isOnOffer(item) ? promotions.filter((promotion) => covers(promotion, item)) : [];

export const isMallPromotion = (promotion: Promotion) => promotion.shopId === undefined;

interface Outcome {
  satisfied: boolean;
  /** In fen. */
  saving: number;
  display: PromotionDisplay;
}

/** The result of a promotion's rule for the total and the quantity of its checked lines. */
export function outcomeOf(rule: Rule, sum: number, pieces: number): Outcome {
  const outcome = (satisfied: boolean, discount: number, details: PromotionDisplay['details']): Outcome => {
    // The discount never exceeds the amount to pay.
    const saving = satisfied ? Math.min(discount, sum) : 0;
    // An unmet promotion saves nothing but still displays the discount to be gained. Once met, the
    // capped amount is displayed: 3 pieces for 1500 fen in all turn the mall's 2000 off into 1500.
    const display = { key: rule.key, details: { ...details, discount: satisfied ? saving : discount } };
    return { satisfied, saving, display };
  };
  if (rule.key === 'per.deduction') {
    const times = Math.floor(sum / rule.fee);
    // At least one round is shown, so that an unmet promotion names its first threshold. With
    // `fee` 5000 and `discount` 500, a sum of 12,000 gives 2 rounds, 1000 off at 10,000; a sum of
    // 3000 shows 500 off at 5000, unsatisfied.
    const reached = Math.max(times, 1);
    return outcome(times > 0, reached * rule.discount, { fee: reached * rule.fee });
  }
  if (rule.key === 'step.deduction') {
    // With steps at 6000 and 12,000, a sum of 7000 reaches the first and 12,000 the second. Below
    // 6000 the first step is displayed as the goal.
    const step = rule.steps.findLast(({ fee }) => sum >= fee);
    const { fee, discount } = step ?? rule.steps[0]!;
    return outcome(!!step, discount, { fee });
  }
  const { fee, quantity } = rule as { fee?: number; quantity?: number };
  const satisfied = quantity === undefined ? sum >= fee! : pieces >= quantity;
  const threshold = { ...(quantity === undefined ? { fee } : { quantity }) };
  switch (rule.key) {
    case 'deduction':
      return outcome(satisfied, rule.discount, threshold);
    case 'percent.discount': {
      const { percent } = rule;
      // At 85 percent, a sum of 3333 saves 499.95, rounded to 500 fen.
      return outcome(satisfied, Math.round((sum * (100 - percent)) / 100), { ...threshold, percent });
    }
    // Coupons and gifts leave the price alone, so the discount is 0 even when the threshold is
    // met.
    case 'emit.coupon':
      return outcome(satisfied, 0, threshold);
    case 'emit.free.gift':
      return outcome(satisfied, 0, { ...threshold, limitedQuantity: rule.limit });
  }
}
