import { useEffect, useEffectEvent, useReducer, useRef } from 'react';
import { noRows } from './paged';
import type { PagedList } from './paged';
import { paging, pagingOf } from './paging';
import type { Paging } from './paging';

interface PagesOptions<Row> {
  dataList: Partial<PagedList<Row>>;
  pageSize: number;
  pageNo?: number;
  loading?: boolean;
  failure?: unknown;
  hasMore(state: Paging): boolean;
  fetch(page: number, oldList: readonly Row[]): Promise<unknown> | undefined;
}

/** Asks for one page after the other. */
export function usePages<Row>({
  dataList,
  pageSize,
  pageNo = 1,
  loading,
  failure,
  hasMore,
  fetch,
}: PagesOptions<Row>): Pages<Row> {
  const rows = dataList.data ?? noRows.data;
  const [state, send] = useReducer(paging, undefined, () => pagingOf(rows, pageSize, pageNo));
  if (state.rows !== rows) send({ type: 'rows', rows, pageSize });
  const turn = useRef(0);
  /** The rows whose end was reached while a request ran. */
  const waiting = useRef<readonly Row[]>(null);

  const busy = loading || dataList.asked !== undefined || state.busy;
  const failed = !busy && (state.failed || !!dataList.failed || !!failure);
  const more = hasMore(state);

  const ask = async (page: number, oldList: readonly Row[]) => {
    const mine = ++turn.current;
    send({ type: 'ask', page, oldList });
    const [answer] = await Promise.allSettled([fetch(page, oldList)]);
    if (mine !== turn.current) return;
    const last = answer.status === 'fulfilled' && !!(answer.value as { empty?: boolean } | undefined)?.empty;
    send(answer.status === 'fulfilled' ? { type: 'answer', last } : { type: 'failure' });
  };
  const restart = () => ask(1, []);
  const next = async () => {
    if (busy) waiting.current = rows;
    else if (more) await ask(state.page + 1, rows);
  };

  const goOn = useEffectEvent((reached: readonly Row[]) => {
    if (waiting.current !== reached) return;
    waiting.current = null;
    if (!failed) void next();
  });
  useEffect(() => {
    if (!busy) goOn(rows);
  }, [busy, rows]);

  return { rows, busy, failed, more, next, restart, retry: () => (rows.length ? next() : restart()) };
}

export interface Pages<Row> {
  rows: readonly Row[];
  busy: boolean;
  failed: boolean;
  more: boolean;
  next(): Promise<void>;
  restart(): Promise<void>;
  /** The same page once more. */
  retry(): Promise<void>;
}
