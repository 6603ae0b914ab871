/*
 * Describes a shop's record and the state that holds such records, and adds the `shopCommon` model
 * to the store's types.
 */
import type { ModelOf } from '../../app/store/model';

export interface ShopRecord {
  shopInfo: { id?: number | string; name?: string; imageUrl?: string };
  shopComment?: { describe?: number; service?: number; express?: number };
  shopItemCount: number;
  favoriteShopCount: number;
}
export interface ShopCommonState {
  /**
   * Keyed by the shop's id as a string.
   */
  shops: Readonly<Record<string, ShopRecord>>;
  /** Shown for a shop that hasn't been loaded. */
  initShop: ShopRecord;
}

declare module '../../app/store/model' {
  interface Models {
    shopCommon: ModelOf<ShopCommonState, {}, { putData: Partial<ShopRecord> }>;
  }
}
