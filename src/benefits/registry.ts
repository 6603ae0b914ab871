import type { LoadContext, Loads } from '../app/feature';
import { named } from '../app/registry';
import { memberModel } from './member/model';
import { shoppingCardModel } from './gift-cards/model';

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
  FriendHelp: () => import('./friend-help/FriendHelpScreen'),
  FriendHelpRule: () => import('./friend-help/FriendHelpRuleScreen'),
};

export const parts = {
  CouponItem: () => import('./coupons/CouponItem'),
  CouponsList: () => import('./coupons/CouponsList'),
  PromotionPicker: () => import('./picker/PromotionPicker'),
  PromotionPickerModal: () => import('./picker/PromotionPickerModal'),
  ItemPromotions: () => import('./item-page/ItemPromotions'),
  PromotionsList: () => import('./item-page/PromotionsList'),
  ItemNote: () => import('./item-page/ItemNote'),
  ItemDelivery: () => import('./item-page/ItemDelivery'),

  PointExchange: () => import('./member/PointExchange'),
  MemberDailySignBtn: () => import('./member/MemberDailySignBtn'),
  UserCenterMember: () => named(import('./member/widgets'), 'UserCenterMember'),
  UserCenterMemberLevel: () => named(import('./member/widgets'), 'UserCenterMemberLevel'),
  UserCenterMemberPoint: () => named(import('./member/widgets'), 'UserCenterMemberPoint'),

  'design/couponConfig': () => named(import('./blocks/CouponPictures'), 'CouponConfig'),
  'design/multiCoupon': () => named(import('./blocks/CouponPictures'), 'MultiCoupon'),
  'design/n-coupon': () => import('./blocks/CouponTickets'),
  'design/single-coupon': () => import('./blocks/SingleCoupon'),
  'design/distributeCoupon': () => import('./grab/DistributeCoupon'),
};

const loadHelp = ({ dispatch, params: { itemId, userId, activityId } }: LoadContext<'FriendHelpRule'>) =>
  dispatch({ type: 'item/getFriendHelpData', payload: { itemId, userId, activityId } });

// The personal pages have no rows here: they load their own data once `WithUser` has the user.
export const loads: Loads = { FriendHelp: loadHelp, FriendHelpRule: loadHelp };

export const models = [memberModel, shoppingCardModel];
