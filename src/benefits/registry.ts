import { memberModel } from './member/model';

export const screens = {
  Coupons: () => import('./coupons/CouponsScreen'),
  UseCoupons: () => import('./picker/UseCouponsScreen'),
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
};

export const models = [memberModel];
