/*
 * Looks up an article by the `path` of the query and sends its text as HTML; if there is none, the
 * answer is a 404.
 */
import { Refusal } from './core/answer';
import { defineRoutes } from './core/router';
import { articles } from './texts/articles';
import { toHtml } from './texts/markup';

export const routes = defineRoutes({
  'GET /api/article/detail': (call) => {
    const article = articles[call.query.path ?? ''];
    if (!article) throw new Refusal(404, '文章不存在');
    return {
      title: article.title,
      content: toHtml(article.text),
      status: 'published',
      path: call.query.path,
    };
  },
});
