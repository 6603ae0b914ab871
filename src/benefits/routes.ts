import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const benefitRoutes = defineRoutes({
  Coupons: { path: 'user/coupons', login: true },
  Wizard: { path: 'user/wizard/:phrase' },
  FriendHelp: { path: 'friendHelp/:itemId/:userId/:activityId', params: { itemType: 'text' } },
  FriendHelpRule: { path: 'friendHelpRule/:itemId/:userId/:activityId' },
  ShoppingCard: { path: 'shoppingCard/index', params: { type: 'text' } },
  ShoppingCardHistory: { path: 'shoppingCard/history/:id' },
  ShoppingPass: { path: 'shoppingCard/pass' },
  CouponsPage: { screen: 'Coupons' },
  WizardPage: { screen: 'Wizard' },
  UseCoupons: { login: true },
  MemberCenter: {},
  MemberPrivilege: {},
  MemberPoint: {},
  MemberSign: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof benefitRoutes> {}
}
