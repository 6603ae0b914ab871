import type { Feature } from './app/feature';
import * as shell from './app/screens/registry';
import { shellRoutes } from './app/screens/routes';
import * as accounts from './accounts/registry';
import { accountRoutes } from './accounts/routes';
import { benefitRoutes } from './benefits/routes';
import { courseRoutes } from './course/routes';
import * as design from './design/registry';
import { designRoutes } from './design/routes';
import { ebookRoutes } from './ebook/routes';
import { familyLibraryRoutes } from './family-library/routes';
import * as item from './item/registry';
import { itemRoutes } from './item/routes';
import { orderRoutes } from './orders/routes';
import * as search from './search/registry';
import { searchRoutes } from './search/routes';
import * as trade from './trade/registry';
import { tradeRoutes } from './trade/routes';
import { postRoutes } from './ugc/routes';
import * as userCenter from './usercenter/registry';
import { userCenterRoutes } from './usercenter/routes';

/** All that the shop consists of. A feature without screens yet brings its routes. */
export const features: readonly Feature[] = [
  { routes: shellRoutes, ...shell },
  { routes: accountRoutes, ...accounts },
  { routes: designRoutes, ...design },
  { routes: itemRoutes, ...item },
  { routes: searchRoutes, ...search },
  { routes: tradeRoutes, ...trade },
  { routes: orderRoutes },
  { routes: benefitRoutes },
  { routes: ebookRoutes },
  { routes: courseRoutes },
  { routes: userCenterRoutes, ...userCenter },
  { routes: postRoutes },
  { routes: familyLibraryRoutes },
];
