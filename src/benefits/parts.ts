import type { FullItem } from '../item/records';
import type { CouponOffer } from '../trade/records';

declare module '../app/registry' {
  interface Parts {
    ItemPromotions: { item: FullItem };
    ItemDelivery: { item: FullItem; skuId?: number };
    ItemNote: { visible: boolean; itemNoteType?: 'presell' | 'simple'; onClose(): void };
    CouponsList: {
      visible: boolean;
      coupons: readonly CouponOffer[];
      currentTime: number;
      receiveCoupon(couponId: number, done: (isLeft: boolean) => void): unknown;
      seachCoupon(activity: CouponOffer['activity']): void;
      onClose(): void;
    };
    PromotionPickerModal: {
      visible: boolean;
      title: string;
      currentPromotionId?: number;
      promotions: readonly object[];
      onSelectPromotion(id: number | string): void;
      onClose(): void;
    };
  }
}
