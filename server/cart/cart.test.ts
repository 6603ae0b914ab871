/*
 * Tests the cart from storage to rendering: promotions, limits, regions, the merge at login and
 * gifts. Most cases fill a cart with `put`, change its stored lines directly and read the result
 * through `shown`, which renders afresh at each call. They rely on the seeded catalogue, whose
 * stocks, shops and promotions explain the expected numbers.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { itemNamed, type Item } from '../catalogue';
import { resetState, type Owner } from '../core/state';
import { ownedItems } from '../items/owned';
import { addLines, cartOf, joinCarts, setQuantity } from './storage';
import { outcomeOf } from './promotions';
import { maxQuantityOfLine } from './lines';
import { renderCart } from './render';
import type { CartType, MallPromotionGroup, ShopGroup } from '../../src/trade/records';

const guest: Owner = 'guest:a';
const user: Owner = 'user:1';
const mix: CartType = 'cart.type.mix';
const cards: CartType = 'cart.type.shopping-card';
const beijing = { provinceId: 110000, isIOS: false };
const tibet = { provinceId: 540000, isIOS: false };

/**
 * Adds the first SKU in stock and returns the cart's first line, so it relies on new lines being
 * placed at the front. That is the stored object: tests change its `checked` or `quantity` to act
 * on the cart.
 */
const put = (
  owner: Owner,
  name: string,
  quantity = 1,
  { type = mix, kind }: { type?: CartType; kind?: Item['type'] } = {},
) => {
  const { id: itemId, skus } = itemNamed(name, kind);
  addLines(owner, type, [{ itemId, skuId: skus.find(({ stock }) => stock)!.id, quantity }]);
  return cartOf(owner, type).lines[0]!;
};
/**
 * Flattens group and summary into one object for matching. The first child group holds the valid
 * lines and the second the invalid ones, which are reduced to their reasons.
 */
const shown = (owner: Owner = guest, type = mix, context = beijing) => {
  const { cartGroup, cartSummary } = renderCart(owner, type, context);
  const [valid, invalid] = cartGroup!.childGroups!;
  return {
    ...cartGroup!,
    ...cartSummary!,
    groups: valid!.childGroups as readonly (ShopGroup | MallPromotionGroup)[],
    invalid: invalid!.childGroups!.map((group) => 'cartLine' in group && group.cartLine!.extra!.invalidType),
  };
};

// Carts outlast a test, so without the reset the line counts and stock limits would depend on the
// tests run before.
beforeEach(resetState);

// Sums are in fen. The edges are the point: a threshold counts as reached at exactly 10,000; a
// deduction of 2000 is capped at the sum of 1200; 15% of 4999 is 749.85, rounded to 750; and
// 12,400 holds 5000 twice, which saves 2 × 500.
test.each([
  [{ key: 'deduction', fee: 10_000, discount: 1500 }, [9999, 9], false, 0],
  [{ key: 'deduction', fee: 10_000, discount: 1500 }, [10_000, 1], true, 1500],
  [{ key: 'deduction', quantity: 3, discount: 2000 }, [90_000, 2], false, 0],
  [{ key: 'deduction', quantity: 3, discount: 2000 }, [1200, 3], true, 1200],
  [{ key: 'percent.discount', quantity: 2, percent: 85 }, [4999, 2], true, 750],
  [{ key: 'per.deduction', fee: 5000, discount: 500 }, [4999, 1], false, 0],
  [{ key: 'per.deduction', fee: 5000, discount: 500 }, [12_400, 1], true, 1000],
  [{ key: 'emit.coupon', fee: 5000 }, [5000, 1], true, 0],
] as const)('%o for %o: reached %s, saves %i fen', (rule, [sum, pieces], satisfied, saving) => {
  const outcome = outcomeOf(rule, sum, pieces);
  expect(outcome).toMatchObject({ satisfied, saving });
  // Cases that save nothing are left out, as their details needn't carry a discount of 0.
  if (saving) expect(outcome.display.details).toMatchObject({ discount: saving });
});

test('a stepped promotion tells the step that was reached, else the first one', () => {
  const steps = [
    { fee: 6000, discount: 500 },
    { fee: 12_000, discount: 1500 },
  ];
  // One piece throughout, so that the sum alone decides the step.
  const at = (sum: number) => outcomeOf({ key: 'step.deduction', steps }, sum, 1);
  expect(at(5999)).toMatchObject({ satisfied: false, display: { details: steps[0] } });
  expect(at(11_999)).toMatchObject({ saving: 500, display: { details: steps[0] } });
  expect(at(12_000)).toMatchObject({ saving: 1500, display: { details: steps[1] } });
});

// Three lines hold 1 + 2 + 1 pieces. The ebook needs an order of its own, which gives one virtual
// piece and three physical ones.
test('only checked lines count: for the sum, for their shop’s promotion, for the orders they need', () => {
  const cat = put(guest, '我是猫');
  const gatsby = put(guest, '了不起的盖茨比', 2);
  put(guest, '我是猫', 1, { kind: 3 });
  const all = shown();
  expect(all).toMatchObject({ validLines: 3, checkedLines: 3, checkedItems: 4 });
  expect(all.summaryRealPrice).toBe(all.summaryOriginalPrice! - all.summaryShopDiscountPrice!);
  expect(all.summaryShopDiscountPrice).toBeGreaterThan(0);
  const hints = all.footerCheckoutHintList!;
  expect(hints.map((hint) => [hint.checkoutGroupType, hint.effectCheckedItems])).toEqual([
    ['virtual', 1],
    ['entity', 3],
  ]);
  // The split into orders must neither lose nor double any money.
  expect(hints.reduce((sum, hint) => sum + hint.summaryRealPrice, 0)).toBe(all.summaryRealPrice);

  // Without these two pieces the shop's promotion is no longer reached, so its discount falls to
  // 0.
  gatsby.checked = false;
  expect(shown()).toMatchObject({ checkedLines: 2, checkedItems: 2, summaryShopDiscountPrice: 0 });
  // Leaves the ebook as the one checked line, and so a single order.
  cat.checked = false;
  expect(shown().footerCheckoutHintList).toHaveLength(1);
});

// The group belongs to the promotion, with the shops nested inside it, the reverse of a shop's own
// promotion.
test('the mall’s promotion joins the lines of several shops in one group', () => {
  put(guest, '三字经 百家姓 千字文', 2);
  put(guest, '木质拼图 中国地图');
  const [group] = shown().groups as MallPromotionGroup[];
  expect(group).toMatchObject({ groupType: 'ACTIVITY', promotion: { satisfied: true } });
  expect(group!.childGroups!.map(({ cartShop }) => cartShop?.shopId)).toEqual([15, 7]);
});

describe('limits', () => {
  test('nothing is added beyond the stock, and of several additions all or none', () => {
    put(guest, '囚绿记', 2);
    expect(() => put(guest, '囚绿记')).toThrow('最多可买2件，购物车里已有2件');
    // The first line could be bought and the second is off sale. The cart must still hold just the
    // line from before, which shows that all lines are checked before one is stored.
    const book = itemNamed('我是猫');
    const lines = [
      { itemId: book.id, skuId: book.skus[0]!.id, quantity: 1 },
      { itemId: itemNamed('乐府诗集选').id, skuId: itemNamed('乐府诗集选').skus[0]!.id, quantity: 1 },
    ];
    expect(() => addLines(guest, mix, lines)).toThrow('商品已下架');
    expect(cartOf(guest, mix).lines).toHaveLength(1);
  });

  // 1e300 is there because it counts as an integer in JavaScript, so a test for whole numbers
  // alone would let it through.
  test.each([0, -1, 1.5, 'x', undefined, 1e300])('a quantity of %s is none', (quantity) => {
    const line = put(guest, '我是猫');
    const set = () =>
      setQuantity(cartOf(guest, mix), { cartLineId: line.id, quantity }, maxQuantityOfLine(beijing));
    expect(set).toThrow('数量有误');
    expect(line.quantity).toBe(1);
  });

  test('gift cards have a list of their own; an ebook is there once, however often it is added', () => {
    expect(() => put(guest, '书香礼品卡 梅')).toThrow('礼品卡请加入卡清单');
    expect(() => put(guest, '我是猫', 1, { type: cards })).toThrow('卡清单只能放礼品卡');
    // One ebook plus four more still makes a quantity of 1.
    put(guest, '我是猫', 1, { kind: 3 });
    expect(put(guest, '我是猫', 4, { kind: 3 }).quantity).toBe(1);
  });
});

// The same cart is rendered for two regions, so the address alone makes the line invalid. It still
// counts in `totalLines`, but not among the checked pieces.
test('a line that the region can’t get or that is no longer sold is invalid, with its reason', () => {
  put(guest, '白瓷盖碗');
  put(guest, '我是猫');
  expect(shown(guest, mix, beijing).invalid).toEqual([]);
  const far = shown(guest, mix, tibet);
  expect(far.invalid).toEqual(['INVENTORY_LACKING']);
  expect(far).toMatchObject({ validLines: 1, totalLines: 2, checkedItems: 1 });
});

// The user's 2 and the guest's 1 become 3, one above the stock, and the merge keeps that instead
// of cutting it.
test('at the login the guest’s lines join the user’s; too many of a thing are for the shopper to settle', () => {
  put(user, '囚绿记', 2);
  put(user, '我是猫');
  const brought = put(guest, '囚绿记');
  const ebook = put(guest, '我是猫', 1, { kind: 3 });
  // The user already owns the ebook, so the merge drops it: two lines remain, not three.
  ownedItems(user).push(ebook.itemId);
  joinCarts(guest, user);
  expect(cartOf(guest, mix).lines).toEqual([]);
  // The line keeps its id, because a checkout begun before the login refers to it.
  expect(cartOf(user, mix).lines.map(({ id, quantity }) => [id, quantity])).toEqual([
    [brought.id, 3],
    [expect.any(Number), 1],
  ]);
  // The line of 3 exceeds the stock and isn't counted, which leaves the one paper book. Lowering
  // it to 2 below brings the count to 3.
  expect(shown(user)).toMatchObject({ checkedItems: 1 });

  const line = cartOf(user, mix).lines[0]!;
  setQuantity(cartOf(user, mix), { cartLineId: line.id, quantity: 2 }, maxQuantityOfLine(beijing));
  expect(shown(user)).toMatchObject({ checkedItems: 3 });
});

// The chosen gift stays stored in the cart; whether it is shown depends on the promotion at the
// time of rendering.
test('gifts are there while their promotion is reached, and one that has run out is told', () => {
  const pen = put(guest, '黄铜六角圆珠笔', 2);
  const gift = itemNamed('端石小砚').skus[0]!.id;
  cartOf(guest, mix).gifts[7131] = [gift];
  const promotion = () => {
    const [shop] = shown().groups as ShopGroup[];
    const [group] = shop!.childGroups!;
    return 'promotion' in group! ? group.promotion! : undefined;
  };
  expect(promotion()).toMatchObject({
    satisfied: true,
    selectedGiftCartLines: [
      { skuId: gift, checkBoxLocked: true, extra: { giftRefMainLineIdsStr: `${pen.id}` } },
    ],
  });
  expect(shown().extra).toEqual({ hasSelectedGiftLineInventoryShortage: 'true' });
  // One pen is too few for the promotion. The gift disappears from the result, and the shortage
  // warning goes with it.
  pen.quantity = 1;
  expect(promotion()).toMatchObject({ satisfied: false, selectedGiftCartLines: [] });
  expect(shown().extra).toEqual({ hasSelectedGiftLineInventoryShortage: 'false' });
});
