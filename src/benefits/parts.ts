import type { ComponentProps } from 'react';
import type { FullItem } from '../item/records';
import type { NavLine } from '../kit';
import type { CouponBenefit } from '../trade/checkout/records';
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
    /** A row of a form, with the sheet that it opens. In a choice, -1 stands for none. */
    PromotionPicker: {
      title: string;
      isCouponSelect?: boolean;
      tabs: readonly { label: string; key: string }[];
      /** By the key of their tab. */
      promotions: Readonly<Record<string, readonly CouponBenefit[]>>;
      currentPromotionId: number;
      benefitId?: number;
      /** Of the row, a `NavLine`. */
      extraProps: Omit<ComponentProps<typeof NavLine>, 'children' | 'onClick'>;
      onSelect(promotionId: number, benefitId: number): void;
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
