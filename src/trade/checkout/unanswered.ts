import { getStore, setStore } from '../../app/hub';
import { session } from '../../app/session';
import { isGift, rowsOf } from './order';
import type { PreOrderRequest } from './state';

// The lines of orders whose answer the user hasn't seen. The server can't tell such an order from a new one once the
// page has been priced again, so they are kept on the device, where they outlast a reload.

type UserId = number | string | undefined;
type Order = Pick<PreOrderRequest, 'skuIdAndQuantity' | 'purchaseOrderId'>;

/** The same whether the goods come from a cart or from their page. */
const lineKeysOf = ({ skuIdAndQuantity, purchaseOrderId }: Order) =>
  purchaseOrderId
    ? [`balance ${purchaseOrderId}`]
    : rowsOf(skuIdAndQuantity)
        .filter((line) => !isGift(line))
        .map(({ skuId, quantity }) => `${skuId}×${quantity}`);

const storeKeyOf = async (userId: UserId) => `unansweredOrderLines:${userId ?? (await session.last())?.id}`;

export async function isUnanswered(userId: UserId, order: Order) {
  const kept = await getStore<string[]>(await storeKeyOf(userId));
  return lineKeysOf(order).some((line) => kept?.includes(line));
}

export async function setUnanswered(userId: UserId, order: Order, is: boolean) {
  const key = await storeKeyOf(userId);
  const lines = lineKeysOf(order);
  const others = ((await getStore<string[]>(key)) ?? []).filter((line) => !lines.includes(line));
  // A device that can't store it still orders.
  await setStore(key, is ? [...others, ...lines] : others).catch(() => {});
}
