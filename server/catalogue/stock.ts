import { state } from '../core/state';
import type { Sku } from './records';

/** The units reserved by orders, by store and SKU. Store 0 is the mall's warehouse. */
const taken = () => state('stock taken', () => new Map<string, number>());

export const stockTaken = (skuId: number, storeId = 0) => taken().get(`${storeId} ${skuId}`) ?? 0;

/** A negative quantity restocks. */
export function takeStock(skuId: number, quantity: number, storeId = 0) {
  taken().set(`${storeId} ${skuId}`, stockTaken(skuId, storeId) + quantity);
}

/** The warehouse's current stock; `sku.stock` is the initial stock. */
export const stockLeft = (sku: Sku) => Math.max(0, sku.stock - stockTaken(sku.id));
