import type { ModuleRegistry } from '../app/registry';
import { shopCommonModel } from './shop-cards/model';
import { shopModel } from './shop/model';

export const modules = {
  ItemList: () => import('./list/ItemList'),
  SearchBackToTop: () => import('./list/SearchBackToTop'),
  PublisherCard: () => import('./shop-cards/PublisherCard'),
  ShopCard: () => import('./shop-cards/ShopCard'),
} satisfies ModuleRegistry;

export const models = [shopCommonModel, shopModel];
