/*
 * Declares what the design feature offers the app: its routes, the names of its parts, its models
 * and the work tied to core screens. The registry and the home screen sit behind dynamic imports,
 * so their code is requested when those functions are called.
 */
import { defineFeature } from '../app/feature';
import { untilAnswered } from '../app/hub';
import { designRoutes } from './routes';

export const design = defineFeature({
  routes: designRoutes,
  // A static import here would pull the registry into whatever loads this definition.
  registry: () => import('./registry'),
  parts: [
    'DesignPart',
    'NestedDesignPage',
    'GoodsItemCard',
    'design/tabs',
    'design/second-floor',
    'design/titlebarw',
    'design/card',
    'design/product',
    'design/sectionspopular',
    'design/popularcourses',
    'design/sectionswater',
    'design/watercourses',
    'design/sectionsguess',
    'design/recommendcourses',
    'design/ranking-list',
    'design/category',
    'design/categorywu',
    'design/article-center',
    'design/shop-header',
    'design/item-list',
  ],
  models: ['article'],
  core: {
    screens: {
      // Also loads the page's data, so that the first render is complete.
      Home: () =>
        Promise.all([
          import('./home/HomeScreen'),
          import('./page/ahead').then(({ loadAhead }) => loadAhead('/index')),
        ]).then(([screen]) => screen),
    },
    loads: { Index: ({ dispatch }) => untilAnswered(() => dispatch({ type: 'user/getMessageCount' })) },
  },
});
