import type { ShippingAddress } from '../../src/accounts/user-data/records';
import type { Sku } from '../catalogue';
import { Refusal } from '../core/answer';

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

export function needPickupStore(_storeId: unknown): PickupStore {
  throw new Refusal(404, '门店不存在');
}
