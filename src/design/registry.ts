import { DynamicModules, type ModuleRegistry } from '../app/registry';
import { articleModel } from './articles/model';

const named = <Name extends string>(load: Promise<Record<Name, unknown>>, name: Name) =>
  load.then((module) => ({ default: module[name] }));

/** With a part of another feature in it: both come before the section is drawn, so that nothing jumps. */
const withPart = <Module>(load: Promise<Module>, part: string) =>
  Promise.all([load, DynamicModules.loadModule(part)]).then(([module]) => module);

/** The first drawing of the screen then shows its page. */
const withPage = <Module>(load: Promise<Module>, path: string) =>
  Promise.all([load, import('./page/ahead').then(({ loadAhead }) => loadAhead(path))]).then(
    ([module]) => module,
  );

export const modules = {
  Home: () => withPage(import('./home/HomeScreen'), '/index'),
  Category: () => import('./category/CategoryScreen'),
  Activity: () => import('./activity/ActivityScreen'),
  EbookBookstore: () => import('./channel/EbookBookstore'),
  Articles: () => import('./articles/ArticlesScreen'),
  ArticleSearch: () => import('./articles/ArticleSearchScreen'),
  ArticleDetail: () => import('./articles/ArticleDetailScreen'),

  DesignPart: () => import('./page/DesignPart'),
  GoodsItemCard: () => import('./goods/GoodsItemCard'),

  // The components of designed pages beside those that every page brings along (page/components.ts).
  'design/tabs': () => import('./blocks/TabsBlock'),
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
  'design/item-list': () => withPart(import('./shop/ShopItemList'), 'ItemList'),
} satisfies ModuleRegistry;

export const models = [articleModel];
