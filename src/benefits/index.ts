// What other features may use. Tickets, sheets and pickers are parts.
export { useCouponHandlers } from './coupons/use-coupon-handlers';
export { couponsOf, promotionsOf } from './item-page/promotions';
