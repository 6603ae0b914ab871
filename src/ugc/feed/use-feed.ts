import { useEffect, useEffectEvent, useRef } from 'react';
import { alreadyReported, useDispatch, useEffectState, useOnReturn, useShop } from '../../app/hub';
import type { Pages } from '../../kit';
import type { FeedKey, FeedRow } from '../state';
import { emptyFeed } from './feed';

/**
 * A column's feed as a paged list. Refreshes in place when the column is selected, on return, and when the
 * user changes.
 */
export function useFeed(column: FeedKey): Pages<FeedRow> {
  const dispatch = useDispatch();
  const feed = useShop(({ ugc }) => ugc.feeds[column]);
  const { loading, failure } = useEffectState('ugc/loadFeed', column);
  const { data: rows, final = false } = feed ?? emptyFeed;
  const load = (refresh: boolean) =>
    dispatch({ type: 'ugc/loadFeed', payload: { column, refresh } }).catch(alreadyReported);
  const reload = () => load(true);

  // The list reports its end only once for the same rows, possibly while their load is still running:
  // remember it.
  const endReachedWith = useRef<typeof rows>(undefined);
  async function next() {
    endReachedWith.current = loading ? rows : undefined;
    if (!loading) await load(false);
  }
  const catchUp = useEffectEvent(() => {
    if (endReachedWith.current === rows && !final && !failure) void next();
  });
  useEffect(() => {
    if (!loading) catchUp();
  }, [loading]);

  const login = useShop((state) => state.loading.login);
  const reloadNow = useEffectEvent(() => void reload());
  useEffect(() => reloadNow(), [column, login]);
  useOnReturn(reload);

  const without = failure ? 'failed' : loading || !feed ? 'loading' : 'empty';
  return {
    rows,
    total: undefined,
    extra: undefined,
    status: rows.length ? 'ready' : without,
    loading: loading || (!feed && !failure),
    failed: !!failure,
    final,
    query: String(column),
    next,
    reload,
    restart: reload,
    retry: rows.length ? next : reload,
  };
}
