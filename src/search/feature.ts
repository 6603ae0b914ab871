import { defineFeature } from '../app/feature';
import { searchRoutes } from './routes';

export const search = defineFeature({
  routes: searchRoutes,
  registry: () => import('./registry'),
  parts: [
    'ItemList',
    'ItemListItem',
    'SearchBackToTop',
    'PublisherCard',
    'ShopCard',
    'ShopItemList',
    'SearchPopModal',
    'SearchPopIndex',
  ],
  models: ['search', 'shopCommon', 'shop'],
});
