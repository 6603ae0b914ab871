import type { ShippingAddress } from '../../src/accounts/user-data/records';
import { storeCartKey, takeOut } from '../cart/storage';
import type { Sku } from '../catalogue';
import { needOpenStore, stockInStore } from '../stores/stores';

/** A store, as an order that is picked up there needs it. */
export interface PickupStore {
  id: number;
  name: string;
  address: Partial<ShippingAddress>;
  /** What it has now. Orders take from it by `takeStock` with its id. */
  stockOf(sku: Sku): number;
  /** Takes ordered lines out of the shopper's cart in this store. */
  removeCartLines(userId: number, cartLineIds: readonly string[]): void;
}

export function needPickupStore(storeId: unknown): PickupStore {
  const store = needOpenStore(storeId);
  const { id, name } = store;
  return {
    id,
    name,
    address: { receiveUserName: name, detail: store.address },
    stockOf: (sku) => stockInStore(store, sku),
    removeCartLines: (userId, cartLineIds) => takeOut(`user:${userId}`, storeCartKey(id), cartLineIds),
  };
}
