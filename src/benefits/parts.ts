/*
 * Types the props of the parts that can be drawn by name, by merging them into the registry's
 * `Parts` interface. The imports are type queries, so no component is loaded from here.
 */
import type { ComponentProps } from 'react';
import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    CouponItem: PropsOf<typeof import('./coupons/CouponItem')>;
    CouponsList: PropsOf<typeof import('./coupons/CouponsList')>;
    PromotionPicker: PropsOf<typeof import('./picker/PromotionPicker')>;
    PromotionPickerModal: PropsOf<typeof import('./picker/PromotionPickerModal')>;

    PointExchange: PropsOf<typeof import('./member/PointExchange')>;
    MemberDailySignBtn: PropsOf<typeof import('./member/MemberDailySignBtn')>;
    /**
     * Taken from the component itself, as the widgets are named exports of one module.
     */
    UserCenterMember: ComponentProps<typeof import('./member/widgets').UserCenterMember>;
    UserCenterMemberLevel: {};
    UserCenterMemberPoint: {};
  }
}
