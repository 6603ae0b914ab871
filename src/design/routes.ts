import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const designRoutes = defineRoutes({
  Index: {
    path: 'index',
    screen: 'Home',
    tab: { label: '首页', icon: 'shouye' },
    load: ({ dispatch }) => void dispatch({ type: 'user/getMessageCount' }),
  },
  Category: { path: 'category', tab: { label: '分类', icon: 'fenlei' } },
  Activity: { path: 'activity/:dynamicPath' },
  EbookBookstore: { path: 'e-book' },
  ArticleSearch: {},
  ArticleDetail: {
    load: ({ dispatch, currentScreen }) => {
      const articleId = String(currentScreen.params['articleId']);
      void dispatch({ type: 'article/getArticleDetail', payload: { articleId } });
    },
  },
  Articles: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof designRoutes> {}
}
