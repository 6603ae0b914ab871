/*
 * Serves fixed articles by path, and announcements singly or as a searchable, paged list. Bodies
 * are converted to HTML when read; the list carries summaries without them.
 */
import type { Article, ArticleList, ArticleSummary } from '../../src/design/records';
import { itemNamed } from '../catalogue';
import { Refusal } from '../core/answer';
import { pageOf } from '../core/page';
import { lookUp } from '../core/lists';
import { defineRoutes } from '../core/router';
import { DAY_MS } from '../core/time';
import { announcements, type Announcement } from './announcements';
import { articles } from './articles';
import { toHtml } from './markup';

const summary = ({ id, title, description, book }: Announcement): ArticleSummary => ({
  id,
  title,
  description,
  headImageUrl: book ? `/picture/item/${itemNamed(book).id}.png` : '',
});

export const routes = defineRoutes({
  'GET /api/article/detail': (call) => {
    const article = lookUp(articles, call.query.path);
    if (!article) throw new Refusal(404, '文章不存在');
    return {
      title: article.title,
      content: toHtml(article.text),
      status: 'published',
      path: call.query.path,
    };
  },
  'GET /api/misc/articles-center/article/query': (call): Article => {
    const found = announcements.find(({ id }) => id === call.query.id);
    if (!found) throw new Refusal(404, '公告不存在');
    // Announcements store an age in days, not a date, so they stay recent: an age of 2 gives 9:30,
    // server time, two days before today.
    const morning = new Date().setHours(9, 30, 0, 0);
    const { id, title, age, text } = found;
    return { id, title, updatedAt: morning - age * DAY_MS, content: toHtml(text) };
  },
  'GET /api/misc/articles-center/paging-latest-article': (call): ArticleList => {
    const { content = '', categoryIds = '' } = call.query;
    // Splitting an empty string yields one empty entry; dropping it leaves no categories, which
    // the filter takes as no restriction.
    const wanted = categoryIds.split(',').filter(Boolean);
    // Title, description and text are searched as one string, and an empty search matches all of
    // them.
    const found = announcements.filter(
      ({ title, description, text, categoryId }) =>
        `${title}${description}${text}`.includes(content.trim()) &&
        (!wanted.length || wanted.includes(categoryId)),
    );
    return pageOf(found.map(summary), call.query);
  },
});
