/*
 * Gathers what the search code offers to the app: screens, parts and models. Screens and parts are
 * functions around import(), so this module doesn't load them until they are called, whereas the
 * models are imported along with it.
 */
import { named } from '../app/hub';
import { searchModel } from './model';
import { shopCommonModel } from './shop-cards/model';
import { shopModel } from './shop/model';

export const screens = {
  Search: () => import('./results/SearchScreen'),
  SearchPop: () => import('./pop/SearchPopScreen'),
  Shop: () => import('./shop/ShopScreen'),
  ShopSearch: () => import('./shop/ShopSearchScreen'),
};

export const parts = {
  ShopItemList: () => import('./shop/ShopItemList'),
  // The component is a named export of its module, so its name has to be given too.
  ItemListItem: () => named(import('./list/ItemListItem'), 'ItemListItem'),
  ShopCard: () => import('./shop-cards/ShopCard'),
  SearchPopModal: () => import('./pop/SearchPopModal'),
  SearchPopIndex: () => import('./pop/SearchPopIndex'),
};

export const models = [searchModel, shopCommonModel, shopModel];
