import type { Act, ModelOf } from '../../app/store/model';
import type { SearchResult } from '../records';

export interface ShopCategory {
  id: number;
  name: string;
  children?: readonly ShopCategory[] | null;
}

interface ShopState {
  /** The category tree of the shop that was asked for last. */
  shopCategory: readonly ShopCategory[];
  searchResult: Partial<SearchResult>;
}

interface ShopEffects {
  getShopCategory: Act<{ shopId: number | string }>;
  shopSearch: Act<{ publisherId: number | string }>;
  /** Resolves with what was received: nothing when the shop doesn't hand it out. The shopper has been told. */
  receiveCoupon: Act<{ couponId: number | string }, unknown>;
}

declare module '../../app/store/model' {
  interface Models {
    shop: ModelOf<ShopState, ShopEffects>;
  }
}
