import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useEffectState, useReturn, useShop } from '../../app/hub';
import type { Pages } from '../../kit';
import type { FeedKey, FeedRow } from '../records';
import { emptyFeed } from './feed';

/** A column's feed as a paged list. It is read again in place when it is chosen, and on every return. */
export function useFeed(column: FeedKey): Pages<FeedRow> {
  const dispatch = useDispatch();
  const feed = useShop(({ ugc }) => ugc.feeds[column]);
  const { loading, failure } = useEffectState('ugc/loadFeed', column);
  const load = (refresh: boolean) =>
    dispatch({ type: 'ugc/loadFeed', payload: { column, refresh } }).catch(() => {});
  const reload = () => load(true);
  const next = () => load(false);

  const reloadNow = useEffectEvent((_column: FeedKey) => void reload());
  useEffect(() => reloadNow(column), [column]);
  useReturn(reload);

  const { data: rows, final = false } = feed ?? emptyFeed;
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
