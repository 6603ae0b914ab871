import { pageSize } from '../../app/hub';
import type { Id } from '../../app/http/endpoints';
import { rowsOf } from '../../base/arrays';
import type { PostAdvert, PostListItem } from '../records';
import type { Feed, FeedRow, UgcState } from '../state';

export const emptyFeed: Feed = { data: [], pageNo: 0, nodeId: '', markId: '' };

interface FeedPage {
  forumPostItemInfos?: readonly (PostListItem | null)[] | null;
  advertItemInfos?: readonly PostAdvert[] | null;
  nodeId?: Id;
  markId?: Id;
}

const postsOf = (page: FeedPage) => rowsOf(page.forumPostItemInfos);
const cursorsOf = ({ nodeId = '', markId = '' }: FeedPage) => ({ nodeId, markId });

/** Each advertisement follows `position` posts. Those with the same position appear in reverse order. */
function feedRowsOf(page: FeedPage): FeedRow[] {
  const posts = postsOf(page);
  const advertsAt = (place: number) =>
    (page.advertItemInfos ?? [])
      .filter((advert) => advert.position === place)
      .map((advert) => ({ ...advert, isAdvert: true as const, id: `advert ${advert.advertImage}` }))
      .reverse();
  return posts.length ? [...advertsAt(0), ...posts.flatMap((post, at) => [post, ...advertsAt(at + 1)])] : [];
}

export function withPage(feed: Feed, page: FeedPage): Feed {
  const rows = feedRowsOf(page);
  if (!rows.length) return { ...feed, final: true };
  return { data: [...feed.data, ...rows], pageNo: feed.pageNo + 1, ...cursorsOf(page) };
}

/**
 * `page` holds all loaded pages, and was requested when the feed had the rows `before`. Unchanged rows keep their
 * identity. So do those that the shopper has liked since, which are newer than the page.
 */
export function withRefresh(feed: Feed, page: FeedPage, before = feed.data): Feed {
  const known = new Map(feed.data.map((row) => [JSON.stringify(row), row]));
  const newer = new Map(feed.data.filter((row) => !before.includes(row)).map((row) => [row.id, row]));
  return {
    data: feedRowsOf(page).map((row) => newer.get(row.id) ?? known.get(JSON.stringify(row)) ?? row),
    pageNo: Math.ceil(postsOf(page).length / pageSize),
    ...cursorsOf(page),
  };
}

/** Updates a post in every feed, since it appears in its own column and in "全部". */
export const withPost = (feeds: UgcState['feeds'], id: number, fields: Partial<PostListItem>) =>
  Object.fromEntries(
    Object.entries(feeds).map(([column, feed = emptyFeed]) => [
      column,
      {
        ...feed,
        data: feed.data.map((row) => (!row.isAdvert && row.id === id ? { ...row, ...fields } : row)),
      },
    ]),
  );
