import { getStore, ignoreFailure, setStore } from '../../app/hub';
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

const visitKeyOf = ({ visit }: Order) => `visit ${visit}`;
const keysOf = (order: Order) => [...lineKeysOf(order), visitKeyOf(order)];

export async function isUnanswered(userId: UserId, order: Order) {
  const kept = await getStore<string[]>(await storeKeyOf(userId));
  return keysOf(order).some((key) => kept?.includes(key));
}

/** Sets when to confirm a repeat order: for any order of these `lines`, on this `visit` only, or `never`. */
export async function setRepeatWarning(userId: UserId, order: Order, scope: 'lines' | 'visit' | 'never') {
  const storeKey = await storeKeyOf(userId);
  const own = keysOf(order);
  const others = ((await getStore<string[]>(storeKey)) ?? []).filter((key) => !own.includes(key));
  const added = { lines: lineKeysOf(order), visit: [visitKeyOf(order)], never: [] }[scope];
  // A storage failure must not block the order.
  await setStore(storeKey, [...others, ...added]).catch(ignoreFailure);
}
