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
  /** The header of a shop's card, or of a shop within a mall-wide promotion. */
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

/** One row of the list. The rows from `isFirst` to `isLast` are styled as one card. */
export type CartRow = RowContent & { isFirst: boolean; isLast: boolean };

type RowContent = Content & {
  id: string;
  /** Starts a new group within a shop: the promotion above ends here. */
  isDivided?: boolean;
};

const lineRow = (line: CartLine): RowContent => ({ kind: 'line', id: `line ${line.cartLineId}`, line });

function shopHead(shop: ShopGroup, within = ''): RowContent {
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

function shopCard(shop: ShopGroup): RowContent[] {
  const rows = [shopHead(shop)];
  for (const group of shop.childGroups ?? []) {
    const at = rows.length;
    addGroup(rows, group);
    if (at > 1 && rows[at]) rows[at] = { ...rows[at], isDivided: true };
  }
  return rows;
}

function addGroup(rows: RowContent[], group: LineGroup | PromotionGroup) {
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

/** Flattens the cart into the rows of one list, so that only the rows near the viewport are rendered. */
export function cartRowsOf(cart: CartGroup): CartRow[] {
  const cards: RowContent[][] = [];
  for (const part of cart.childGroups ?? []) {
    if (part.groupType !== 'VALID') continue;
    for (const group of part.childGroups ?? []) {
      if (group.groupType === 'SHOP') cards.push(shopCard(group));
      if (group.groupType !== 'ACTIVITY') continue;
      const { promotion } = group;
      const id = `mall promotion ${promotion.activityId}`;
      const head: RowContent = { kind: 'mallPromotion', id, promotion, lines: linesIn([group]) };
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
      ...invalid.map((line): RowContent => ({ kind: 'invalidLine', id: `line ${line.cartLineId}`, line })),
    ]);
  return cards.flatMap((card) =>
    card.map((row, at) => reused({ ...row, isFirst: at === 0, isLast: at === card.length - 1 })),
  );
}

const rowOfLine = new WeakMap<CartLine, CartRow>();

/** The row of an unchanged line stays the same object, so that it doesn't re-render. */
function reused(row: CartRow): CartRow {
  if (!('line' in row)) return row;
  const known = rowOfLine.get(row.line);
  const looks = ['kind', 'isFirst', 'isLast', 'isDivided'] as const;
  if (known && looks.every((look) => known[look] === row[look])) return known;
  rowOfLine.set(row.line, row);
  return row;
}
