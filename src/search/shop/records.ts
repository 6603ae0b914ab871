import type { Act, ModelOf } from '../../app/store/model';

interface ShopEffects {
  /** Resolves with what was received: nothing when the shop doesn't hand it out. The shopper has been told. */
  receiveCoupon: Act<{ couponId: number | string }, unknown>;
}

declare module '../../app/store/model' {
  interface Models {
    shop: ModelOf<{}, ShopEffects>;
  }
}
