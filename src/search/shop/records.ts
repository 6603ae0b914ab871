import type { Act, ModelOf } from '../../app/store/model';
import type { SearchResult } from '../records';

export interface ShopCategory {
  id: number;
  name: string;
  children?: readonly ShopCategory[] | null;
}

interface ShopState {
  /** The category tree of the most recently requested shop. */
  shopCategory: readonly ShopCategory[] | undefined;
  searchResult: Partial<SearchResult> | undefined;
}

interface ShopEffects {
  getShopCategory: Act<{ shopId: number | string }>;
  shopSearch: Act<{ publisherId: number | string }>;
  /** Resolves with the received coupon, or with nothing if the shop refuses. Shows a message in both cases. */
  receiveCoupon: Act<{ couponId: number | string }, unknown>;
}

declare module '../../app/store/model' {
  interface Models {
    shop: ModelOf<ShopState, ShopEffects>;
  }
}
