/*
 * Declares the benefits feature to the app: its routes, and the names of the parts and models that
 * it offers.
 */
import { defineFeature } from '../app/feature';
import { benefitRoutes } from './routes';

export const benefits = defineFeature({
  routes: benefitRoutes,
  // The dynamic import keeps the registry's code from loading until this function is called.
  registry: () => import('./registry'),
  parts: [
    'CouponItem',
    'CouponsList',
    'PromotionPicker',
    'PromotionPickerModal',
    'PointExchange',
    'MemberDailySignBtn',
    'UserCenterMember',
    'UserCenterMemberLevel',
    'UserCenterMemberPoint',
    'design/couponConfig',
    'design/multiCoupon',
    'design/n-coupon',
    'design/single-coupon',
    'design/distributeCoupon',
  ],
  models: ['member', 'shoppingCard'],
});
