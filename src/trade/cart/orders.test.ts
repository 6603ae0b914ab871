import { expect, test } from 'vitest';
import type { Cart, CartLine, LineGroup, PromotionGroup } from '../records';
import { isGiftShort, orderRequest } from './orders';

const book = 'cart_qmbk_online.cart_line_normal';
const ebook = 'cart_qmbk_ereader.cart_line_ebook';

const line = (cartLineId: number, bizCode: string, more: Partial<CartLine> = {}) =>
  ({ cartLineId, skuId: cartLineId * 10, quantity: 1, checked: true, bizCode, ...more }) as CartLine;
const group = (cartLine: CartLine): LineGroup => ({ groupType: 'LINE', cartLine });

function cartWith(childGroups: (LineGroup | PromotionGroup)[]): Cart {
  const shop = { groupType: 'SHOP' as const, cartShop: { shopId: 1, shopName: '' }, childGroups };
  const invalid = { groupType: 'INVALID' as const, childGroups: [group(line(99, book))] };
  return {
    cartGroup: { childGroups: [{ groupType: 'VALID', childGroups: [shop] }, invalid] },
    cartSummary: {},
    divisionIds: '110000,110100,110105',
  };
}
const gift = (more: Partial<CartLine> = {}) =>
  line(7001, book, { extra: { giftRefMainLineIdsStr: '1,3' }, ...more });
const withGift = (present: CartLine, groupType: PromotionGroup['groupType'] = 'ACTIVITY') =>
  cartWith([
    {
      groupType,
      promotion: {
        activityId: 7131,
        activityCode: 'emitFreeGift',
        activityLabel: '赠品',
        satisfied: true,
        display: { key: 'emit.free.gift', details: {} },
        selectedGiftCartLines: [present],
      },
      childGroups: [group(line(1, book)), group(line(3, book, { checked: false }))],
    },
    group(line(2, ebook)),
  ]);

const read = (cart: Cart, kind?: string) => {
  const request = orderRequest(cart, 'cart.type.mix', kind);
  return { ...request, lines: JSON.parse(request.skuIdAndQuantity) as object[] };
};

test('an order holds the checked lines, all or those of one kind', () => {
  const cart = cartWith([
    group(line(1, book)),
    group(line(2, ebook)),
    group(line(3, book, { checked: false })),
    group(line(4, 'something.new')),
  ]);
  expect(read(cart)).toMatchObject({
    cartLineIds: '1,2,4',
    lines: [{ skuId: 10 }, { skuId: 20 }, { skuId: 40 }],
  });
  expect(read(cart, 'entity')).toMatchObject({ cartLineIds: '1', lines: [{ skuId: 10 }] });
  expect(read(cart, 'virtual').cartLineIds).toBe('2');
  expect(read(cart)).not.toHaveProperty('buyConfig');
});

test('a gift goes with any of the lines that earned it, once, and leaves the cart as it was', () => {
  const cart = withGift(gift());
  const before = structuredClone(cart);
  for (const kind of [undefined, 'entity']) {
    const { cartLineIds, lines, buyConfig } = read(cart, kind);
    expect(cartLineIds).toBe(kind ? '1,7001' : '1,2,7001');
    expect(lines.at(-1)).toMatchObject({
      skuId: 70_010,
      shopActivityId: 7131,
      bundleId: 7131,
      promotionTag: 'emitFreeGift',
    });
    expect(buyConfig).toEqual({ lineGrouped: true, multipleCoupon: true });
  }
  expect(read(cart, 'virtual')).toMatchObject({ cartLineIds: '2' });
  expect(read(withGift(gift({ checked: false }))).cartLineIds).toBe('1,2');
  expect(read(withGift(gift(), 'SHOPPING_CARD')).cartLineIds).toBe('1,2,7001');
  expect(cart).toEqual(before);
});

test('a gift that has run out is told before the order', () => {
  expect(isGiftShort(withGift(gift()))).toBe(false);
  const cart = withGift(gift({ checkBoxLocked: true }));
  expect(isGiftShort(cart)).toBe(true);
  expect(read(cart)).toMatchObject({ isPresentLack: true });
});
