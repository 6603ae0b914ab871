/*
 * Checks how the feed merges pages of posts and advertisements, using short strings that show the
 * order of the rows.
 */
import { expect, test } from 'vitest';
import type { Feed } from '../state';
import { emptyFeed, withPage, withRefresh } from './feed';

const posts = (count: number) => Array.from({ length: count }, (_, at) => ({ id: at + 1 }));
const adverts = (...positions: number[]) =>
  positions.map((position, at) => ({ position, advertImage: 'abcd'[at] }));
const drawn = ({ data }: Feed) => data.map((row) => (row.isAdvert ? row.advertImage : row.id)).join('');

test('an advertisement stands after so many posts of its page, and never alone', () => {
  // Of the advertisements a to d, c comes before b because both stand after post 2, and d is
  // dropped because the page has no fifth post.
  const first = withPage(emptyFeed, {
    forumPostItemInfos: posts(4),
    advertItemInfos: adverts(4, 2, 2, 5),
    nodeId: 4,
  });
  expect(drawn(first)).toBe('12cb34a');
  expect(withPage(first, { advertItemInfos: adverts(0), nodeId: '' })).toEqual({ ...first, final: true });
});

test('a refresh counts its pages without the advertisements, and keeps unchanged rows', () => {
  const before = withPage(emptyFeed, { forumPostItemInfos: posts(10) });
  // With the advertisement there are 21 rows, yet pageNo must count the 20 posts alone.
  const after = withRefresh(before, { forumPostItemInfos: posts(20), advertItemInfos: adverts(3) });
  expect(after.pageNo).toBe(2);
  expect(after.data[0]).toBe(before.data[0]);
  expect(withRefresh(after, {})).toEqual(emptyFeed);
});
