import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const searchRoutes = defineRoutes({
  Shop: { path: 'shops/:shopId' },
  Search: {},
  SearchPop: {},
  ShopSearch: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof searchRoutes> {}
}
