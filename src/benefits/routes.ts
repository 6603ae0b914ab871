/*
 * Declares the routes of the benefit screens with their paths, login needs and parameters, and
 * merges their names into the app's `Routes` type.
 */
import { secret } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

/** The first tab is 1. */
const couponParams = { activeTabIndex: 'number' } as const;

/**
 * `CouponsPage` and `WizardPage` are second names without a path: `screen` points them at a screen
 * that another entry already uses.
 */
export const benefitRoutes = defineRoutes({
  Coupons: { path: 'user/coupons', login: true, params: couponParams },
  Wizard: { path: 'user/wizard/:phrase' },
  ShoppingCard: { path: 'shoppingCard/index', params: { type: 'text' } },
  ShoppingCardHistory: { path: 'shoppingCard/history/:id' },
  ShoppingPass: { path: 'shoppingCard/pass', params: { orderId: secret<number | string>('!') } },
  CouponsPage: { screen: 'Coupons', params: couponParams },
  WizardPage: { screen: 'Wizard', params: { phrase: 'id' } },
  UseCoupons: { login: true, params: { currentPromotionId: 'number', benefitId: 'number' } },
  MemberCenter: {},
  MemberPrivilege: { params: { activeKey: 'id' } },
  MemberPoint: {},
  MemberSign: { params: { isPreview: 'text' } },
});

declare module '../app/navigation/types' {
  // Derived from the value above, so a new route needs no second edit here.
  interface Routes extends NamesOf<typeof benefitRoutes> {}
}
