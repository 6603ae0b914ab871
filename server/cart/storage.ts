import type { CartAddition, CartType } from '../../src/trade/records';
import { stockLeft, findItem, itemNamed, type Item, type Sku } from '../catalogue';
import { activityOf } from '../catalogue/activities';
import { Refusal } from '../core/answer';
import { counter, owned, type Owner } from '../core/state';
import { ownedItems } from '../items/owned';
import { SHOPPER } from '../stand-in/shoppers';
import { isSoldInStores } from '../stores/stores';

/** The stored part of a line. Everything else is read from the catalogue on each request. */
export interface StoredLine {
  id: number;
  itemId: number;
  skuId: number;
  quantity: number;
  checked: boolean;
  /** The shop promotion that the shopper has chosen for this line. */
  promotionId?: number;
  /** The live room that it was last added from. */
  liveRoomId?: number;
}
interface StoredCart {
  /** The latest first. */
  lines: StoredLine[];
  /** The gifts chosen for a promotion, as SKUs. */
  gifts: Record<number, number[]>;
}

const cartTypes: readonly CartType[] = ['cart.type.mix', 'cart.type.shopping-card', 'cart.type.offline'];
export const cartTypeIn = (value: unknown): CartType => {
  const type = cartTypes.find((known) => known === value);
  if (!type) throw new Refusal(400, '没有这个购物车');
  return type;
};

/** A shopper has one cart of each type, and one for each physical store. */
export type CartKey = CartType | `store ${number}`;
export const storeCartKey = (storeId: number): CartKey => `store ${storeId}`;

const newId = counter('cart line', 0);

/** The seeded cart of the first shopper; some of its items are no longer available. */
const seedCart = (): StoredCart => ({
  lines: ['人间词话', '沉思录', '乐府诗集选', '石门集 朱湘诗选'].map((name) => {
    const { id: itemId, skus } = itemNamed(name, 2);
    return { id: newId(), itemId, skuId: skus[0]!.id, quantity: 1, checked: false };
  }),
  gifts: {},
});
const carts = owned('carts', (owner): Partial<Record<CartKey, StoredCart>> =>
  owner === SHOPPER.owner ? { 'cart.type.mix': seedCart() } : {},
);
export const cartOf = (owner: Owner, type: CartKey): StoredCart =>
  (carts(owner)[type] ??= { lines: [], gifts: {} });

export const skuOf = (item: Item, skuId: number): Sku | undefined => item.skus.find(({ id }) => id === skuId);

const isCard = ({ type }: Item) => type === 6 || type === 7;
/** Ebooks and courses: bought once, for good. */
export const isDigital = ({ type }: Item) => type === 3 || type === 5;

const MAX_LINE_QUANTITY = 200;
/** The largest quantity of an item that can be bought at once. */
export const maxQuantityOf = (item: Item, stock: number) =>
  Math.min(stock, isDigital(item) ? 1 : MAX_LINE_QUANTITY);

const countIn = (value: unknown) => {
  const count = Number(value);
  if (!Number.isSafeInteger(count) || count < 1) throw new Refusal(400, '数量有误');
  return count;
};

/** The error message if the item can't be added to this cart. */
function refusalOf(item: Item, type: CartKey, owner: Owner): string | undefined {
  if (item.status !== 1) return '商品已下架';
  if (type.startsWith('store') && !isSoldInStores(item)) return '该商品不在门店销售';
  if (item.type === 4 || activityOf(item)?.code === 'presell') return '该商品请直接购买';
  if (isDigital(item) && ownedItems(owner).includes(item.id)) return '您已购买过该商品';
  if (isCard(item) !== (type === 'cart.type.shopping-card'))
    return isCard(item) ? '礼品卡请加入卡清单' : '卡清单只能放礼品卡';
  return undefined;
}

export function addLines(
  owner: Owner,
  type: CartKey,
  additions: readonly Partial<CartAddition>[],
  stockOf = stockLeft,
) {
  const cart = cartOf(owner, type);
  // All or nothing: works on a copy, so that a refused line leaves the cart unchanged.
  let { lines } = cart;
  for (const { itemId, skuId, quantity, activityId, liveRoomId } of additions) {
    const item = findItem(itemId ?? 0);
    const sku = item && skuOf(item, Number(skuId));
    if (!item || !sku?.enabled) throw new Refusal(400, '商品已下架');
    const refusal = refusalOf(item, type, owner);
    if (refusal) throw new Refusal(400, refusal);
    const line = lines.find((other) => other.skuId === sku.id);
    const had = line?.quantity ?? 0;
    const maxQuantity = maxQuantityOf(item, stockOf(sku));
    const wanted = isDigital(item) ? 1 : had + countIn(quantity);
    if (!maxQuantity) throw new Refusal(400, '商品已售罄');
    if (wanted > maxQuantity)
      throw new Refusal(400, `最多可买${maxQuantity}件${had ? `，购物车里已有${had}件` : ''}`);
    const kept = line ?? { id: newId(), itemId: item.id, skuId: sku.id };
    // An item added from a promotion's page joins that promotion.
    const promotion = activityId ? { promotionId: Number(activityId) } : {};
    const room = liveRoomId ? { liveRoomId: Number(liveRoomId) } : {};
    lines = [
      { ...kept, ...promotion, ...room, quantity: wanted, checked: true },
      ...lines.filter((other) => other !== line),
    ];
  }
  cart.lines = lines;
}

/** `maxQuantity` gives the largest quantity of a line that can be bought. */
export function setQuantity(
  { lines }: StoredCart,
  { cartLineId, quantity }: { cartLineId?: unknown; quantity?: unknown },
  maxQuantity: (line: StoredLine) => number,
) {
  const line = lines.find(({ id }) => id === Number(cartLineId));
  // Already removed, for example on another device. The response shows the cart without it.
  if (!line) return;
  const wanted = countIn(quantity);
  const limit = maxQuantity(line);
  // Lowering is always allowed, since a line's quantity may already exceed the stock.
  if (wanted > limit && wanted >= line.quantity)
    throw new Refusal(400, limit ? `最多可买${limit}件` : '商品已售罄');
  line.quantity = wanted;
}

export function takeOut(owner: Owner, type: CartKey, lineIds: readonly unknown[]): StoredLine[] {
  const cart = cartOf(owner, type);
  const ids = new Set(lineIds.map(Number));
  const gone = cart.lines.filter(({ id }) => ids.has(id));
  cart.lines = cart.lines.filter(({ id }) => !ids.has(id));
  return gone;
}

/**
 * Merges the guest's cart into the user's. The guest's lines keep their ids, because a checkout begun before
 * the login refers to them. A merged quantity may exceed the stock; the shopper has to lower it.
 */
export function joinCarts(guest: Owner, owner: Owner) {
  for (const type of Object.keys(carts(guest)) as CartKey[]) {
    const from = cartOf(guest, type);
    const to = cartOf(owner, type);
    const had = ownedItems(owner);
    const joined = from.lines
      .filter(({ itemId }) => !had.includes(itemId))
      .map((line) => {
        const same = to.lines.find(({ skuId }) => skuId === line.skuId);
        if (!same) return line;
        const isOnce = isDigital(findItem(line.itemId)!);
        return { ...same, ...line, quantity: isOnce ? 1 : same.quantity + line.quantity };
      });
    const others = to.lines.filter(({ skuId }) => !joined.some((line) => line.skuId === skuId));
    to.lines = [...joined, ...others];
    Object.assign(to.gifts, from.gifts);
    from.lines = [];
    from.gifts = {};
  }
}

export const isInCart = (owner: Owner, itemId: number) =>
  cartOf(owner, 'cart.type.mix').lines.some((line) => line.itemId === itemId);
