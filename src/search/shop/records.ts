import type { ModelOf } from '../../app/store/model';

interface ShopEffects {
  /** Resolves with what was received: nothing when the shop doesn't hand it out. The shopper has been told. */
  receiveCoupon(action: { payload: { couponId: number | string } }): Promise<unknown>;
}

declare module '../../app/store/model' {
  interface Models {
    shop: ModelOf<{}, ShopEffects>;
  }
}
