import type { ShippingAddress } from '../../src/accounts/user-data/records';
import { storeCartKey, takeOut } from '../cart/storage';
import type { Sku } from '../catalogue';
import { needOpenStore, stockInStore } from '../stores/stores';

/** What a pickup order needs to know about its store. */
export interface PickupStore {
  id: number;
  name: string;
  address: Partial<ShippingAddress>;
  /** The store's current stock. Orders reduce it by calling `takeStock` with the store's id. */
  stockOf(sku: Sku): number;
  /** Removes the ordered lines from the shopper's cart for this store. */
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
