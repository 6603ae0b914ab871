/*
 * Declares the search feature; its registry sits behind a dynamic import, so it loads only on
 * demand.
 */
import { defineFeature } from '../app/feature';
import { searchRoutes } from './routes';

export const search = defineFeature({
  routes: searchRoutes,
  registry: () => import('./registry'),
  parts: ['ItemListItem', 'ShopCard', 'ShopItemList', 'SearchPopModal', 'SearchPopIndex'],
  models: ['search', 'shopCommon', 'shop'],
});
