/*
 * Builds the cart response from a stored cart: groups, totals, gifts and checkout hints. The
 * stored lines are priced, split into valid and invalid, and the valid ones grouped by mall
 * promotion or shop, then by shop promotion. `promotionOf` works out the result for a promotion's
 * group. The savings add up while the groups are built, so the summary and the hints have to be
 * calculated afterwards. `renderPromotion` uses the same calculation for a single promotion.
 */
import type {
  CartAnswer,
  CartLine,
  CartPromotion,
  CheckoutHint,
  CheckoutKind,
  LineGroup,
  MallPromotionGroup,
  PartialCart,
  PromotionGroup,
  ShopGroup,
} from '../../src/trade/records';
import { stockLeft, findShop, itemNamed, type Item } from '../catalogue';
import { pictureOf } from '../catalogue/listed';
import { groupedBy, sumOf } from '../core/lists';
import type { Owner } from '../core/state';
import { couponsOfShop } from '../coupons/activities';
import { bizCodes, lineOf, priced, type Priced, type PricingContext } from './lines';
import { isMallPromotion, outcomeOf, promotions, type Promotion } from './promotions';
import { cartOf, type CartKey } from './storage';

export const kinds: Record<Item['type'], CheckoutKind> = {
  1: 'entity',
  2: 'entity',
  3: 'virtual',
  4: 'entity',
  5: 'virtual',
  6: 'entityCard',
  7: 'virtualCard',
};
const kindNames: Record<CheckoutKind, string> = {
  entity: '实体商品',
  virtual: '电子书与课程',
  entityCard: '实物礼品卡',
  virtualCard: '电子礼品卡',
};

/**
 * Lines that lack stock sit in the invalid group too, but aren't disabled; that is kept for
 * `SOLD_OUT`.
 */
const groupOf = (line: Priced): LineGroup => ({
  groupType: 'LINE',
  cartLine: lineOf(line),
  disabled: line.invalidType === 'SOLD_OUT',
});
/**
 * Unticked lines count as 0, so callers can pass a whole group without filtering it.
 */
const amountOf = (lines: readonly Priced[]) =>
  sumOf(lines, ({ unit, kept, checked }) => (checked ? unit * kept.quantity : 0));
const piecesOf = (lines: readonly Priced[]) =>
  sumOf(lines, ({ kept, checked }) => (checked ? kept.quantity : 0));

/**
 * Empty for promotions of other kinds. Gift lines aren't stored: their ids are made from the
 * promotion's, 7131000 for the first gift of 7131, and stay the same between renders as long as
 * the order of `gifts` does.
 */
function giftLines(
  promotion: Promotion,
  chosen: readonly number[],
  mainLineIds: readonly number[],
  { store }: PricingContext,
) {
  const { rule } = promotion;
  if (rule.key !== 'emit.free.gift') return [];
  return rule.gifts.map((name, at): CartLine => {
    const item = itemNamed(name);
    const sku = item.skus[0]!;
    return {
      cartLineId: promotion.id * 1000 + at,
      itemId: item.id,
      skuId: sku.id,
      shopId: item.shopId,
      title: item.name,
      skuImageUrl: pictureOf(item),
      skuAttributes: {},
      itemAttributes: { businessType: item.type, itemBusinessType: item.type },
      bizCode: bizCodes[item.type],
      quantity: 1,
      checked: chosen.includes(sku.id),
      price: { unitRealPrice: 0, unitOriginalPrice: sku.price, summaryRealPrice: 0, summaryDiscountPrice: 0 },
      checkBoxLocked: !(store?.stockOf ?? stockLeft)(sku),
      extra: { giftRefMainLineIdsStr: mainLineIds.join(',') },
    };
  });
}

function promotionOf(
  promotion: Promotion,
  lines: readonly Priced[],
  context: PricingContext,
  chosen: readonly number[] = [],
) {
  // Threshold and saving depend on the group's ticked lines alone: of two lines at 6000 fen with
  // one ticked, a promotion that starts at 10,000 stays unmet.
  const { satisfied, saving, display } = outcomeOf(promotion.rule, amountOf(lines), piecesOf(lines));
  const matching = lines.filter(({ checked }) => checked).map(({ kept }) => kept.id);
  const gifts = giftLines(promotion, chosen, matching, context);
  // A chosen gift counts only while the threshold is met. The stored choice isn't cleared, so the
  // gift is selected again when the total rises.
  const selected = satisfied ? gifts.filter(({ checked }) => checked) : [];
  const cartPromotion: CartPromotion = {
    activityId: promotion.id,
    activityCode: promotion.code,
    activityLabel: promotion.label,
    activityName: promotion.describe,
    activityDescribe: promotion.describe,
    satisfied,
    display,
    ...(promotion.rule.key === 'emit.free.gift' && {
      candidateGiftCartLines: gifts,
      selectedGiftCartLines: selected,
      giftLimitLineQuantities: promotion.rule.limit,
      selectedGiftLineQuantities: selected.length,
      matchCartLineIds: matching,
    }),
  };
  return { cartPromotion, saving };
}

const shopGroup = (shopId: number, childGroups: ShopGroup['childGroups']): ShopGroup => ({
  groupType: 'SHOP',
  cartShop: { shopId, shopName: findShop(shopId)!.name },
  shopCouponList: couponsOfShop(shopId),
  childGroups,
});

const tips = {
  mixed: '电子书与课程付款后即可阅读，实体商品由仓库发货，需要分开结算。',
  cards: '实物卡寄到您的收货地址，电子卡付款后即得卡密，需要分开结算。',
};

/** Calculates the whole cart response. Cart totals are calculated nowhere else. */
export function renderCart(owner: Owner, type: CartKey, context: PricingContext): CartAnswer {
  const kept = cartOf(owner, type);
  const lines = kept.lines.map((line) => priced(line, context));
  // Validity is tested apart from `checked`, because a line whose item is no longer on sale can
  // still be ticked.
  const valid = lines.filter(({ invalidType }) => !invalidType);
  const invalid = lines.filter(({ invalidType }) => invalidType);
  const checked = valid.filter((line) => line.checked);
  let saving = 0;
  let lacksGift = false;
  // Adds to `saving` and `lacksGift` as a side effect, so it must run exactly once for each
  // promotion group.
  const draw = (promotion: Promotion, group: readonly Priced[]) => {
    const { cartPromotion, saving: saved } = promotionOf(promotion, group, context, kept.gifts[promotion.id]);
    saving += saved;
    lacksGift ||= !!cartPromotion.selectedGiftCartLines?.some(({ checkBoxLocked }) => checkBoxLocked);
    return cartPromotion;
  };

  // The key is the promotion object for the mall's promotion and a shop id otherwise, which the
  // `typeof` test below tells apart. Lines of several shops can thus count towards one threshold.
  const childGroups = groupedBy(valid, ({ item, applied }) =>
    applied && isMallPromotion(applied) ? applied : item.shopId,
  ).map(([key, group]): ShopGroup | MallPromotionGroup => {
    if (typeof key !== 'number')
      return {
        groupType: 'ACTIVITY',
        promotion: draw(key, group),
        childGroups: groupedBy(group, ({ item }) => item.shopId).map(([shopId, own]) =>
          shopGroup(shopId, own.map(groupOf)),
        ),
      };
    // No promotion is drawn here, since `promotionsOf` offers none for gift cards.
    if (type === 'cart.type.shopping-card')
      return shopGroup(key, [{ groupType: 'SHOPPING_CARD', childGroups: group.map(groupOf) }]);
    // Lines without a promotion share the key `undefined` and go directly under the shop.
    return shopGroup(
      key,
      groupedBy(group, ({ applied }) => applied).flatMap(([promotion, own]): (LineGroup | PromotionGroup)[] =>
        promotion
          ? [{ groupType: 'ACTIVITY', promotion: draw(promotion, own), childGroups: own.map(groupOf) }]
          : own.map(groupOf),
      ),
    );
  });

  // Price drops are already in this sum, as it adds up `unit`; only promotion savings come off it.
  // Ticked lines of 6000 and 5000 fen under promotion 7201 give 11,000, less 1500, so 9500 to pay.
  const original = amountOf(valid);
  // More than one hint means that the ticked lines need separate checkouts, which brings up the
  // tip below.
  const hints = groupedBy(checked, ({ item }) => kinds[item.type]).map(([kind, group]): CheckoutHint => ({
    checkoutGroupType: kind,
    buttonText: kindNames[kind],
    effectCheckedItems: piecesOf(group),
    // Promotions apply only to physical goods.
    summaryRealPrice: amountOf(group) - (kind === 'entity' ? saving : 0),
  }));
  const tip = type === 'cart.type.shopping-card' ? tips.cards : tips.mixed;
  return {
    cartGroup: {
      childGroups: [
        { groupType: 'VALID', childGroups },
        { groupType: 'INVALID', childGroups: invalid.map(groupOf) },
      ],
      validLines: valid.length,
      totalLines: lines.length,
      checkedLines: checked.length,
      checkedItems: piecesOf(valid),
    },
    cartSummary: {
      summaryOriginalPrice: original,
      summaryRealPrice: original - saving,
      summaryShopDiscountPrice: saving,
      footerCheckoutHintList: hints,
      summaryTipInfo: hints.length > 1 ? tip : '',
      extra: { hasSelectedGiftLineInventoryShortage: String(lacksGift) },
    },
    isLogin: owner.startsWith('user:'),
  };
}

/** The progress towards one promotion, for the page where the shopper adds items to reach it. */
export function renderPromotion(
  owner: Owner,
  type: CartKey,
  promotionId: number,
  context: PricingContext,
): PartialCart {
  const promotion = promotions.find(({ id }) => id === promotionId);
  if (!promotion) return { promotion: null, summaryRealPrice: 0, checkedItems: 0 };
  const { lines, gifts } = cartOf(owner, type);
  // Identity works here because `applied` comes from the same `promotions` array. Lines that take
  // part by default count too, not just those for which the shopper chose this promotion.
  const own = lines
    .map((line) => priced(line, context))
    .filter(({ applied, invalidType }) => applied === promotion && !invalidType);
  const { cartPromotion, saving } = promotionOf(promotion, own, context, gifts[promotion.id]);
  return { promotion: cartPromotion, summaryRealPrice: amountOf(own) - saving, checkedItems: piecesOf(own) };
}
