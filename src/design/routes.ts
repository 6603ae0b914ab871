/*
 * Declares the feature's routes with their paths, parameters and tabs, and adds their names to the
 * app's route types.
 */
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

/** `isPreview` "1" shows the draft. A designed page passes all its parameters to the server unchanged. */
const designed = { isPreview: 'text' } as const;

/**
 * `activity/:dynamicPath` takes its last segment as a parameter: `activity/x` gives a
 * `dynamicPath` of "x".
 */
export const designRoutes = defineRoutes({
  Index: {
    params: designed,
    path: 'index',
    screen: 'Home',
    tab: { label: '首页', icon: 'shouye' },
  },
  Category: { path: 'category', tab: { label: '分类', icon: 'fenlei' } },
  Activity: { path: 'activity/:dynamicPath', params: { ...designed, dynamicPath: 'text', itemType: 'text' } },
  EbookBookstore: { path: 'e-book', params: designed },
  ArticleSearch: {},
  ArticleDetail: {
    params: { articleId: 'id!', useArticleTitle: 'flag' },
  },
  Articles: {},
});

/**
 * Merges with the app's own `Routes`, so a route added above is known to the type checker without
 * being listed again.
 */
declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof designRoutes> {}
}
