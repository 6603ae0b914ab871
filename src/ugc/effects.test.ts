/*
 * Runs the ugc effects through a store against a test back end, to check what they do when a
 * request fails or is answered late. The tests steer the timing with the shared hook
 * backEnd.beforeResponse, which can reject a response or hold it back.
 */
import { expect, test } from 'vitest';
import { startBackEnd } from '../../test/back-end';
import { signIn } from '../../test/stand-in';
import { createShopStore } from '../app/store/store';
import { formatParams, newPost } from './editor/form';
import { ugcModel } from './model';
import type { PostListItem } from './records';
import { toggleThumbs } from './services';

const backEnd = startBackEnd();

test('a lost network is not taken for a draft that is gone', async () => {
  await signIn();
  const { dispatch, register } = createShopStore({ extra: {}, onError() {} });
  register([ugcModel]);
  const save = () =>
    dispatch({ type: 'ugc/saveDraft', payload: formatParams({ ...newPost().form, id: 1 }, []) });
  // False can only come from a 404: the back end has no draft 1.
  expect(await save()).toBe(false);
  backEnd.beforeResponse = () => Promise.reject(new TypeError('no network'));
  await expect(save()).rejects.toThrow('no network');
});

/** Holds the next response until `release` is called. `arrived` resolves once the back end has answered. */
function holdResponse() {
  // Both fields are placeholders. The promise executors below run at once, so the real ones are in
  // place before the return.
  const held = { release() {}, arrived: Promise.resolve() };
  const released = new Promise<void>((resolve) => (held.release = resolve));
  held.arrived = new Promise<void>((resolve) => {
    backEnd.beforeResponse = () => {
      // Holds one response only: later ones, such as that of the like, pass while this one waits.
      backEnd.beforeResponse = () => {};
      resolve();
      return released;
    };
  });
  return held;
}

test('a late response of the feed or the post takes back no like, and holds up no reload', async () => {
  await signIn();
  const { dispatch, register, getState } = createShopStore({ extra: {}, onError() {} });
  register([ugcModel]);
  const loadFeed = () => dispatch({ type: 'ugc/loadFeed', payload: { column: 'all', refresh: true } });
  const firstPost = () => getState().ugc.feeds.all!.data.find((row) => !row.isAdvert) as PostListItem;
  await loadFeed();
  const { id, voted } = firstPost();
  const loadPost = () => dispatch({ type: 'ugc/getPostDetail', payload: { id } });
  await loadPost();
  const shown = () => [firstPost().voted, getState().ugc.posts[id]!.voted];

  // The first case flips the like and the second flips it back, so a stale response would show in
  // either.
  for (const [load, isLiked] of [
    [loadFeed, !voted],
    [loadPost, !!voted],
  ] as const) {
    const response = holdResponse();
    const late = load();
    await response.arrived;
    await dispatch({ type: 'ugc/toggleThumbs', payload: { id, voted: isLiked } });
    response.release();
    await late;
    expect(shown()).toEqual([isLiked, isLiked]);
  }

  const response = holdResponse();
  const late = loadFeed();
  await response.arrived;
  // Calls the service and not the effect, so the store learns of the like only from the reload
  // that follows.
  await toggleThumbs({ id, voted: !voted });
  await loadFeed();
  response.release();
  await late;
  expect(firstPost().voted).toBe(!voted);
});
