/*
 * Lists what this area offers to the app: screens and parts as loader functions, and models as
 * values. An `import()` inside a function runs only when its loader is called, so an entry here
 * doesn't pull in its component. The member model is imported outright, but its effects are loaded
 * separately.
 */
import { named } from '../app/hub';
import { memberModel } from './member/model';
import { shoppingCardModel } from './gift-cards/model';

/**
 * Each key also has an entry in `benefitRoutes`, where aliases such as `CouponsPage` refer back to
 * it by `screen`.
 */
export const screens = {
  Coupons: () => import('./coupons/CouponsScreen'),
  UseCoupons: () => import('./picker/UseCouponsScreen'),
  ShoppingCard: () => import('./gift-cards/ShoppingCardScreen'),
  ShoppingCardHistory: () => import('./gift-cards/ShoppingCardHistoryScreen'),
  ShoppingPass: () => import('./gift-cards/ShoppingPassScreen'),
  MemberCenter: () => import('./member/MemberCenterScreen'),
  MemberPrivilege: () => import('./member/MemberPrivilegeScreen'),
  MemberPoint: () => import('./member/MemberPointScreen'),
  MemberSign: () => import('./member/MemberSignScreen'),
  Wizard: () => import('./member/WizardScreen'),
};

/**
 * The names without a `design/` prefix have their props typed in `Parts`, so the two lists have to
 * change together.
 */
export const parts = {
  CouponItem: () => import('./coupons/CouponItem'),
  CouponsList: () => import('./coupons/CouponsList'),
  PromotionPicker: () => import('./picker/PromotionPicker'),
  PromotionPickerModal: () => import('./picker/PromotionPickerModal'),

  PointExchange: () => import('./member/PointExchange'),
  MemberDailySignBtn: () => import('./member/MemberDailySignBtn'),
  // `named` picks one export where a module holds several. The three widgets share a module, so
  // loading one brings in the code of the others.
  UserCenterMember: () => named(import('./member/widgets'), 'UserCenterMember'),
  UserCenterMemberLevel: () => named(import('./member/widgets'), 'UserCenterMemberLevel'),
  UserCenterMemberPoint: () => named(import('./member/widgets'), 'UserCenterMemberPoint'),

  'design/couponConfig': () => named(import('./blocks/CouponPictures'), 'CouponConfig'),
  'design/multiCoupon': () => named(import('./blocks/CouponPictures'), 'MultiCoupon'),
  'design/n-coupon': () => import('./blocks/CouponTickets'),
  'design/single-coupon': () => import('./blocks/SingleCoupon'),
  'design/distributeCoupon': () => import('./grab/DistributeCoupon'),
};

// No `loads`: the personal pages load their own data once `WithUser` has the user.
export const models = [memberModel, shoppingCardModel];
