import type { Loads } from '../app/feature';
import { DynamicModules, named, type ModuleName } from '../app/registry';
import { articleModel } from './articles/model';
import { loadAhead } from './page/ahead';

/** With a part of another feature in it: both come before the section is drawn, so that nothing jumps. */
const withPart = <Module>(load: Promise<Module>, part: ModuleName) =>
  Promise.all([load, DynamicModules.loadModule(part)]).then(([module]) => module);

export const screens = {
  // With its page and that page's component, so that the first drawing is the whole one.
  Category: () =>
    Promise.all([
      withPart(import('./category/CategoryScreen'), 'design/category'),
      loadAhead('/category'),
    ]).then(([screen]) => screen),
  Activity: () => import('./activity/ActivityScreen'),
  EbookBookstore: () => import('./channel/EbookBookstoreScreen'),
  Articles: () => import('./articles/ArticlesScreen'),
  ArticleSearch: () => import('./articles/ArticleSearchScreen'),
  ArticleDetail: () => import('./articles/ArticleDetailScreen'),
};

export const parts = {
  DesignPart: () => import('./page/DesignPart'),
  NestedDesignPage: () => named(import('./page/DesignPart'), 'NestedDesignPage'),
  GoodsItemCard: () => import('./goods/GoodsItemCard'),

  // The components of designed pages beside those that every page brings along (page/components.ts).
  'design/tabs': () => withPart(import('./blocks/TabsBlock'), 'NestedDesignPage'),
  'design/second-floor': () => import('./blocks/SecondFloor'),
  'design/titlebarw': () => import('./blocks/TitleBar'),
  'design/card': () => import('./blocks/PictureCard'),
  'design/product': () => import('./goods/ProductList'),
  'design/sectionspopular': () => import('./goods/SectionsPopular'),
  'design/popularcourses': () => import('./goods/PopularCourses'),
  'design/sectionswater': () => import('./goods/SectionsWater'),
  'design/watercourses': () => named(import('./goods/SectionsWater'), 'WaterCourses'),
  'design/sectionsguess': () => withPart(import('./goods/SectionsGuess'), 'RecommendWrap'),
  'design/recommendcourses': () =>
    withPart(named(import('./goods/SectionsGuess'), 'RecommendedCourses'), 'RecommendWrap'),
  'design/ranking-list': () => import('./ranking/RankingList'),
  'design/category': () => import('./category/CategoryBrowser'),
  'design/categorywu': () => named(import('./category/CategoryBrowser'), 'CategoryWu'),
  'design/article-center': () => import('./articles/ArticleCenter'),
  'design/shop-header': () => import('./shop/ShopHeader'),
  'design/item-list': () => withPart(import('./shop/ShopItemList'), 'ShopItemList'),
};

export const loads: Loads = {
  ArticleDetail: ({ dispatch, params: { articleId } }) =>
    dispatch({ type: 'article/getArticleDetail', payload: { articleId } }),
};

export const models = [articleModel];
