/*
 * Maps paths to page builders and serves the result to the client. A request goes through
 * `pageData`, which returns a recent copy or builds one with `designOf` and `toPageData`, and then
 * through `changedSince`, which keeps only what the client lacks.
 */
import { Refusal } from '../core/answer';
import { lookUp } from '../core/lists';
import { defineRoutes } from '../core/router';
import { MINUTE_MS } from '../core/time';
import { activities } from './activities';
import { allCategoriesPage, categoryPage } from './category';
import { articlesPage, courses, download, ebooks, liveRooms, shopPage } from './channels';
import { home } from './home';
import { changedSince, toPageData, type Page } from './page';

/**
 * The values are builders, so a page is built when asked for, not at load; `download(...)` runs
 * here but returns such a builder. Entries below the spread replace an activity of the same path.
 */
const pages: Record<string, () => Page> = {
  '/index': home,
  '/category': categoryPage,
  '/e-book': ebooks,
  '/knowledge-payment-index': courses,
  '/articles': articlesPage,
  ...Object.fromEntries(Object.entries(activities).map(([name, page]) => [`/activity/${name}`, page])),
  '/activity': activities['deals']!,
  '/activity/categories': allCategoriesPage,
  '/activity/courses': courses,
  '/activity/live': liveRooms,
  '/activity/app-ios': download('app-download', '下载应用'),
  '/activity/app-android': download('app-download', '下载应用'),
  '/activity/app-ebook-ios': download('app-ebook-download', '下载电子书阅读'),
  '/activity/app-ebook-android': download('app-ebook-download', '下载电子书阅读'),
};

export const pagePaths = Object.keys(pages);
/**
 * With an owner only `/index` exists, as that shop's page; any other path gives undefined.
 */
export const designOf = (path: string, owner?: string): Page | undefined =>
  owner ? (path === '/index' ? shopPage(owner) : undefined) : lookUp(pages, path)?.();

const ready = new Map<string, { until: number; data: ReturnType<typeof toPageData> }>();

/** Pages are cached for a minute, since prices, rankings and promotions rarely change. */
function pageData(path: string, owner?: string) {
  // The owner is part of the key, so `:/index` and `7:/index` stay separate.
  const key = `${owner ?? ''}:${path}`;
  const kept = ready.get(key);
  if (kept && kept.until > Date.now()) return kept.data;
  const page = designOf(path, owner);
  // Thrown before anything is stored, so requests for unknown pages don't fill the cache.
  if (!page) throw new Refusal(404, '页面不存在');
  const data = toPageData(path, page);
  // The live page isn't cached: a room's state can change at any moment.
  if (path !== '/activity/live') ready.set(key, { until: Date.now() + MINUTE_MS, data });
  return data;
}

export const routes = defineRoutes({
  'POST /api/design/page/get-design-data': (call) => {
    // Without the header the known hashes are empty, and the whole page is sent.
    const { path = '', owner } = call.query;
    return changedSince(String(call.req.headers['design-data-hash'] ?? ''), pageData(path, owner));
  },
});
