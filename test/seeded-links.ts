/*
 * Walks the seeded content to any depth, collects the texts in it and picks out the paths within
 * the app, without repeats or media files.
 */
import { messageSeed } from '../server/messages/seed';
import { shops } from '../server/catalogue';
import { designOf, pagePaths } from '../server/design/routes';
import { announcements } from '../server/articles/announcements';
import { articles } from '../server/articles/articles';

const textsIn = (value: unknown): string[] =>
  typeof value === 'string' ? [value] : Object.values(value ?? {}).flatMap(textsIn);

/** The distinct links in the stand-in's designed pages, articles and messages. */
export function seededLinks() {
  const pages = [
    ...pagePaths.map((path) => designOf(path)),
    ...shops.map(({ id }) => designOf('/index', String(id))),
  ];
  // A text starting with `/` is a link as a whole. In others, the path comes from `](/item/1)` or
  // `href="/item/1"`.
  const links = textsIn([pages, articles, announcements, messageSeed()]).flatMap((text) =>
    text.startsWith('/') ? [text] : [...text.matchAll(/(?:\]\(|href=")(\/[^)"]*)/g)].map(([, link]) => link!),
  );
  return [...new Set(links)].filter((link) => !/^\/(picture|media)\//.test(link));
}
