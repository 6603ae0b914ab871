import type { Feature } from './app/feature';
import { shellRoutes } from './app/screens/routes';
import { accountRoutes } from './accounts/routes';
import { benefitRoutes } from './benefits/routes';
import { courseRoutes } from './course/routes';
import { designRoutes } from './design/routes';
import { ebookRoutes } from './ebook/routes';
import { familyLibraryRoutes } from './family-library/routes';
import { itemRoutes } from './item/routes';
import { orderRoutes } from './orders/routes';
import { searchRoutes } from './search/routes';
import { tradeRoutes } from './trade/routes';
import { postRoutes } from './ugc/routes';
import { userCenterRoutes } from './usercenter/routes';

/** All that the shop consists of. A feature without screens yet brings its routes. */
export const features: readonly Feature[] = [
  { routes: shellRoutes },
  { routes: accountRoutes },
  { routes: designRoutes },
  { routes: itemRoutes },
  { routes: searchRoutes },
  { routes: tradeRoutes },
  { routes: orderRoutes },
  { routes: benefitRoutes },
  { routes: ebookRoutes },
  { routes: courseRoutes },
  { routes: userCenterRoutes },
  { routes: postRoutes },
  { routes: familyLibraryRoutes },
];
