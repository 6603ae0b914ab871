/*
 * Gathers what the design feature offers the app: its screens, its parts, the data to load for a
 * screen, and its store model. Screens and parts are functions around `import()`, so their code is
 * fetched when a loader is called. Where a component would otherwise wait for a second module
 * after rendering, `withPart` loads both and resolves to the first; if either fails, the whole
 * load fails.
 */
import { DynamicModules, named } from '../app/hub';
import type { Loads } from '../app/feature';
import { type ModuleName } from '../app/registry';
import { articleModel } from './articles/model';
import { loadAhead } from './page/ahead';

/** Loads a component together with a part that it uses, so that the section doesn't shift after it renders. */
const withPart = <Module>(load: Promise<Module>, part: ModuleName) =>
  Promise.all([load, DynamicModules.loadModule(part)]).then(([module]) => module);

/**
 * `Category` waits for three things, the screen, its component and the page's data, but resolves
 * to the screen module alone. The other loaders wait just for their code.
 */
export const screens = {
  // Also loads the page's data and component, so that the first render is complete.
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

/**
 * The `design/` keys are the names by which a page's nodes refer to their components, so a renamed
 * key no longer matches the pages that use it. `named` picks an export other than the default,
 * which lets one module serve two entries, as `SectionsWater` does.
 */
export const parts = {
  DesignPart: () => import('./page/DesignPart'),
  NestedDesignPage: () => named(import('./page/DesignPart'), 'NestedDesignPage'),
  GoodsItemCard: () => import('./goods/GoodsItemCard'),

  // Components of designed pages, in addition to those bundled in page/components.ts.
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

/**
 * Keyed by the screen's name, with the article's id taken from the route parameters. The prefix in
 * `article/getArticleDetail` is the model's name in the store, so the two must change together.
 */
export const loads: Loads = {
  ArticleDetail: ({ dispatch, params: { articleId } }) =>
    dispatch({ type: 'article/getArticleDetail', payload: { articleId } }),
};

/**
 * The article actions dispatched above are handled by this model.
 */
export const models = [articleModel];
