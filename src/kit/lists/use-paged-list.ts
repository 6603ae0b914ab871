import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useReducer, useRef, useState } from 'react';
import { useShell } from '../shell';
import { isLoading, loadPage, queryKey } from './paged';
import type { FetchPage, PagedList, PageRequest, PageSource, PageStep } from './paged';
import { noRows, withoutRows } from './rows';

/** Rows that a model keeps: its list, and the effect that hands its payload to `loadPage`. */
export interface ModelRows<Row, Args, Extra> {
  dataList: PagedList<Row, Extra> | undefined;
  getData(request: PageRequest<Args>): Promise<unknown>;
}

export interface PagingOptions {
  /** 10 unless given. */
  pageSize?: number;
  /** While false, nothing is asked for by itself: a search without words, a tab not yet opened. */
  enabled?: boolean;
  /** Every change of its value starts again, as a change of the arguments does. */
  shouldChange?: unknown;
  /** Reloads in place whenever the shopper comes back to the screen. */
  reloadOnReturn?: boolean;
}

/** A paged list as its screen sees it: never anything of a former query. Its functions are stable and never reject. */
export interface Pages<Row, Extra = unknown> {
  rows: readonly Row[];
  total: number | undefined;
  extra: Extra | undefined;
  /** What stands in the list's place. `ready` has rows, whatever becomes of further pages. */
  status: 'idle' | 'loading' | 'ready' | 'empty' | 'failed';
  loading: boolean;
  failed: boolean;
  /** The server's reason, where it has refused the query. */
  refusal?: string;
  final: boolean;
  /** Changes with the query. */
  query: string;
  next(): Promise<void>;
  restart(): Promise<void>;
  /** Reads the loaded rows again in place; with `afterId`, keeps that many and reads one page from there. */
  reload(afterId?: number): Promise<void>;
  retry(): Promise<void>;
}

/** Rows that the screen keeps can be changed by it, after the server has agreed. */
export interface OwnPages<Row, Extra = unknown> extends Pages<Row, Extra> {
  update(change: (row: Row) => Row): void;
  remove(isGone: (row: Row) => boolean): void;
}

type OwnOptions = PagingOptions & Pick<PageSource<unknown>, 'by' | 'reloadAsOnePage'>;

/**
 * Loads the first page, and again whenever `args` change by value. Give the result to a `Pagination`.
 * After a login the rows are read again in place; with a logout they go.
 * Whatever selects the rows belongs in `args`: a new identity of the source loads nothing.
 */
export function usePagedList<Row, Args extends object = object, Extra = unknown>(
  fetch: FetchPage<Row, NoInfer<Args>, Extra>,
  args?: Args,
  options?: OwnOptions,
): OwnPages<Row, Extra>;
export function usePagedList<Row, Args extends object = object, Extra = unknown>(
  model: ModelRows<Row, NoInfer<Args>, Extra>,
  args?: Args,
  options?: PagingOptions,
): Pages<Row, Extra>;
export function usePagedList<Row, Extra>(
  source: FetchPage<Row, object, Extra> | ModelRows<Row, object, Extra>,
  args: object = {},
  { by, reloadAsOnePage, pageSize, enabled = true, shouldChange, reloadOnReturn }: OwnOptions = {},
): OwnPages<Row, Extra> {
  const shell = useShell();
  // oxlint-disable-next-line react/hooks
  const isFocused = shell.useIsFocused();
  // oxlint-disable-next-line react/hooks
  const { changes: login, logouts } = shell.useLoginCounts();
  const [own, setOwn] = useState<PagedList<Row, Extra>>(noRows);
  /** The last of this hook's steps that has ended, and how. */
  const [ended, end] = useState<{ failedQuery?: string; refusal?: string }>({});

  // A screen's rows go with their user, as those of a model do.
  const restartKey = typeof source === 'function' && logouts ? [shouldChange, logouts] : shouldChange;
  const request = { ...args, ...(pageSize && { pageSize }), shouldChange: restartKey };
  const query = queryKey(request);
  const kept = (typeof source === 'function' ? own : source.dataList) ?? noRows;
  const isCurrent = kept.query === query;
  const list = isCurrent ? kept : noRows;

  const latest = useRef({ source, request, by, reloadAsOnePage, list });
  useLayoutEffect(() => {
    latest.current = { source, request, by, reloadAsOnePage, list };
  });
  const ownRows = useRef(own);

  const actions = useMemo(() => {
    const read = () => ownRows.current;
    const write = (next: PagedList<Row, Extra>) => {
      ownRows.current = next;
      setOwn(next);
    };
    const take = async (step: PageStep) => {
      const { source, request, by, reloadAsOnePage } = latest.current;
      const asked = { ...request, ...step };
      end({});
      try {
        if (typeof source === 'function')
          await loadPage(asked, { fetch: source, by, reloadAsOnePage, read, write });
        else await source.getData(asked);
        end({});
      } catch (failure) {
        // The failures of an effect have been through the store's handler.
        if (typeof source === 'function') shell.reportFailure(failure);
        end({ failedQuery: queryKey(request), refusal: shell.refusalOf(failure) });
      }
    };
    return {
      next: () => take({ page: 'next' }),
      restart: () => take({ page: 'first' }),
      reload: (afterId?: number) => take({ page: 'reload', afterId }),
      retry: () => take(latest.current.list.failed ?? { page: 'first' }),
      update: (change: (row: Row) => Row) => write({ ...read(), data: read().data.map(change) }),
      remove: (isGone: (row: Row) => boolean) => write(withoutRows(read(), isGone)),
    };
  }, [shell]);

  const { data: rows, total, extra, final = false } = list;
  const isRunning = isLoading(list);
  // An effect can fail before it has touched its list: its code didn't arrive.
  const isBlank = !rows.length && !final && !isRunning;
  const failed = !!list.failed || (isBlank && ended.failedQuery === query);
  const needsMore = isCurrent && isBlank && !failed;

  // A covered screen waits: the one above may be using the same list of the model.
  const isActive = enabled && isFocused;
  const seen = useRef({ hasStarted: false, isFocused, login });
  const loadIfNeeded = useEffectEvent(() => {
    const { hasStarted, isFocused: wasFocused, login: loadedUnder } = seen.current;
    seen.current = { hasStarted: hasStarted || isActive, isFocused, login: isActive ? login : loadedUnder };
    const isOutdated = login !== loadedUnder;
    if (!isActive || (isRunning && !isOutdated)) return;
    if (!isCurrent || !hasStarted) void actions.restart();
    else if (isOutdated || (!wasFocused && reloadOnReturn)) void actions.reload();
    // A page of nothing but null rows, or the last row was deleted while more are on the server.
    else if (needsMore) void actions.next();
  });
  useLayoutEffect(
    () => () => {
      // Browsers don't draw a covered screen: it learns of the cover only by the end of its layout effects.
      seen.current.isFocused = false;
    },
    [],
  );
  const [returns, countReturn] = useReducer((count: number) => count + 1, 0);
  useLayoutEffect(() => {
    if (!seen.current.isFocused) countReturn();
  }, []);
  const rowsNeedingMore = needsMore && rows;
  useEffect(() => loadIfNeeded(), [query, kept.query, isActive, isFocused, login, returns, rowsNeedingMore]);

  const loading = isRunning || needsMore || (enabled && !isCurrent && !failed);
  const without = loading ? 'loading' : failed ? 'failed' : isCurrent ? 'empty' : 'idle';
  return {
    ...actions,
    rows,
    total,
    extra,
    final,
    query,
    loading,
    failed,
    refusal: ended.failedQuery === query ? ended.refusal : undefined,
    status: rows.length ? 'ready' : without,
  };
}
