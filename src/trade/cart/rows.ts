import type {
  CartGroup,
  CartLine,
  CartPromotion,
  CouponOffer,
  LineGroup,
  PromotionGroup,
  ShopGroup,
} from '../records';
import { linesIn, linesOf } from './lines';

type Content =
  /** The head of a shop's card, or of a shop within a promotion of the mall. */
  | {
      kind: 'shop';
      name: string;
      coupons: readonly CouponOffer[];
      lines: readonly CartLine[];
      isInner: boolean;
    }
  | { kind: 'mallPromotion'; promotion: CartPromotion; lines: readonly CartLine[] }
  | { kind: 'promotion'; promotion: CartPromotion }
  | { kind: 'gift'; gift: CartLine }
  | { kind: 'line'; line: CartLine }
  | { kind: 'invalidHead'; lines: readonly CartLine[] }
  | { kind: 'invalidLine'; line: CartLine };

/** One row of the list. Rows from a first to a last one look like one card. */
export type CartRow = Loose & { isFirst: boolean; isLast: boolean };

type Loose = Content & {
  id: string;
  /** Begins another group within a shop: what a promotion says holds down to here. */
  isDivided?: boolean;
};

const lineRow = (line: CartLine): Loose => ({ kind: 'line', id: `line ${line.cartLineId}`, line });

function shopHead(shop: ShopGroup, within = ''): Loose {
  const { shopId, shopName: name } = shop.cartShop ?? { shopId: 0, shopName: '' };
  const coupons = shop.shopCouponList ?? [];
  return {
    kind: 'shop',
    id: `${within}shop ${shopId}`,
    name,
    coupons,
    lines: linesIn([shop]),
    isInner: !!within,
  };
}

function shopCard(shop: ShopGroup): Loose[] {
  const rows = [shopHead(shop)];
  for (const group of shop.childGroups ?? []) {
    const at = rows.length;
    addGroup(rows, group);
    if (at > 1 && rows[at]) rows[at] = { ...rows[at], isDivided: true };
  }
  return rows;
}

function addGroup(rows: Loose[], group: LineGroup | PromotionGroup) {
  if (group.groupType === 'LINE') {
    if (group.cartLine) rows.push(lineRow(group.cartLine));
    return;
  }
  const { promotion } = group;
  if (group.groupType === 'ACTIVITY' && promotion) {
    rows.push({ kind: 'promotion', id: `promotion ${promotion.activityId}`, promotion });
    for (const gift of (promotion.satisfied && promotion.selectedGiftCartLines) || [])
      rows.push({ kind: 'gift', id: `gift ${gift.cartLineId}`, gift });
  }
  for (const { cartLine } of group.childGroups ?? []) if (cartLine) rows.push(lineRow(cartLine));
}

/** The cart as the rows of one list: so only those near the window are drawn, however much is in it. */
export function cartRowsOf(cart: CartGroup): CartRow[] {
  const cards: Loose[][] = [];
  for (const part of cart.childGroups ?? []) {
    if (part.groupType !== 'VALID') continue;
    for (const group of part.childGroups ?? []) {
      if (group.groupType === 'SHOP') cards.push(shopCard(group));
      if (group.groupType !== 'ACTIVITY') continue;
      const { promotion } = group;
      const id = `mall promotion ${promotion.activityId}`;
      const head: Loose = { kind: 'mallPromotion', id, promotion, lines: linesIn([group]) };
      const shops = (group.childGroups ?? []).flatMap((shop) => [
        shopHead(shop, `${id} `),
        ...linesIn([shop]).map(lineRow),
      ]);
      cards.push([head, ...shops]);
    }
  }
  const { invalid } = linesOf(cart);
  if (invalid.length)
    cards.push([
      { kind: 'invalidHead', id: 'invalid', lines: invalid },
      ...invalid.map((line): Loose => ({ kind: 'invalidLine', id: `line ${line.cartLineId}`, line })),
    ]);
  return cards.flatMap((card) =>
    card.map((row, at) => ({ ...row, isFirst: at === 0, isLast: at === card.length - 1 })),
  );
}
