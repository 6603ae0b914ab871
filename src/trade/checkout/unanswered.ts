import { getStore, ignoreFailure, setStore } from '../../app/hub';
import { openedAt } from '../../app/navigation/state';
import { session } from '../../app/session';
import { rowsOf } from '../../base/arrays';
import { isGift } from './order';
import type { PreOrderRequest } from './state';

// Remembers the lines of orders whose response the user hasn't seen. After repricing, the server can't tell a
// repeat from a new order, so they are stored on the device, where they survive a page reload.

type UserId = number | string | undefined;
type Order = Pick<PreOrderRequest, 'visit' | 'skuIdAndQuantity' | 'purchaseOrderId'>;

/** The keys are the same whether the goods come from a cart or from an item's page. */
const lineKeysOf = ({ skuIdAndQuantity, purchaseOrderId }: Order) =>
  purchaseOrderId
    ? [`balance ${purchaseOrderId}`]
    : rowsOf(skuIdAndQuantity)
        .filter((line) => !isGift(line))
        .map(({ skuId, quantity }) => `${skuId}×${quantity}`);

const storeKeyOf = async (userId: UserId) => `unansweredOrderLines:${userId ?? (await session.last())?.id}`;

/** A mark is a line's key, for confirm pages opened before a moment also with that moment. */
const BEFORE = ' before ';
function concerns(mark: string, order: Order) {
  const [line, before = Infinity] = mark.split(BEFORE);
  return lineKeysOf(order).includes(line!) && !(openedAt(order.visit) > Number(before));
}

export async function isUnanswered(userId: UserId, order: Order) {
  const marks = await getStore<string[]>(await storeKeyOf(userId));
  return !!marks?.some((mark) => concerns(mark, order));
}

/**
 * Sets which confirm pages ask before they order any of these lines again: all, those `opened` by now (wherever they
 * are, also after a reload), or `none`.
 */
export async function setRepeatWarning(userId: UserId, order: Order, pages: 'all' | 'opened' | 'none') {
  const storeKey = await storeKeyOf(userId);
  const others = ((await getStore<string[]>(storeKey)) ?? []).filter((mark) => !concerns(mark, order));
  const lines = pages === 'none' ? [] : lineKeysOf(order);
  const added = pages === 'opened' ? lines.map((line) => line + BEFORE + Date.now()) : lines;
  // A storage failure must not block the order.
  await setStore(storeKey, [...others, ...added]).catch(ignoreFailure);
}

// Also remembers the confirm pages whose order was placed, since the browser's Forward can bring them back.

const ORDERED_PAGES = 'orderedConfirmPages';
const MAX_ORDERED_PAGES = 20;

/** Whether this confirm page's order was placed, also if that was before a reload. */
export const hasOrdered = async (visit: string) =>
  !!(await getStore<string[]>(ORDERED_PAGES))?.includes(visit);

export async function rememberOrdered(visit: string) {
  const others = (await getStore<string[]>(ORDERED_PAGES)) ?? [];
  await setStore(ORDERED_PAGES, [...others, visit].slice(-MAX_ORDERED_PAGES)).catch(ignoreFailure);
}
