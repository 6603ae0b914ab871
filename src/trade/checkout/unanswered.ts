import { getStore, setStore } from '../../app/hub';
import { session } from '../../app/session';
import { rowsOf } from '../../base/arrays';
import { isGift } from './order';
import type { PreOrderRequest } from './state';

// The lines of orders whose answer the user hasn't seen. The server can't tell such an order from a new one once the
// page has been priced again, so they are kept on the device, where they outlast a reload.

type UserId = number | string | undefined;
type Order = Pick<PreOrderRequest, 'visit' | 'skuIdAndQuantity' | 'purchaseOrderId'>;

/** The same whether the goods come from a cart or from their page. */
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

/** From now on the question comes for any order of these `lines`, on this `visit` of the confirm page, or `never`. */
export async function askBeforeRepeat(userId: UserId, order: Order, scope: 'lines' | 'visit' | 'never') {
  const storeKey = await storeKeyOf(userId);
  const own = keysOf(order);
  const others = ((await getStore<string[]>(storeKey)) ?? []).filter((key) => !own.includes(key));
  const added = { lines: lineKeysOf(order), visit: [visitKeyOf(order)], never: [] }[scope];
  // A device that can't store it still orders.
  await setStore(storeKey, [...others, ...added]).catch(() => {});
}
