import { useCallback, useLayoutEffect, useRef } from 'react';
import { useReloadBack, useOnReturn } from '../../app/hub';
import { usePagedList } from '../../kit';
import type { FetchPage } from '../../kit';

/**
 * An offset-paged list that reloads from the row that the shopper acted on, keeping the rows above it.
 * `touch(row)` schedules that reload for the return to the screen, and returns a function that runs it at
 * once. Rows with the same `groupOf` change together, so the reload starts at the first of them. With
 * `reloadOnReturn`, a return with no touched row reloads everything: the search screen may have changed any
 * row.
 */
export function useRows<Row, Args extends object>(
  fetch: FetchPage<Row, Args>,
  args: Args,
  groupOf: (row: Row) => unknown,
  { reloadOnReturn = false } = {},
) {
  const list = usePagedList(fetch, args, { by: 'offset' });
  const latest = useRef({ list, groupOf });
  useLayoutEffect(() => {
    latest.current = { list, groupOf };
  });
  const pending = useRef<() => unknown>(undefined);
  // Must run before the hook below, which clears the pending row.
  useReloadBack(() => !pending.current && !reloadOnReturn && list.reload());
  useOnReturn(() => void (pending.current ? pending.current() : reloadOnReturn && list.reload()));

  const touch = useCallback((row: Row) => {
    const { groupOf: keyOf } = latest.current;
    const freshDatas = () => {
      const { rows, reload } = latest.current.list;
      pending.current = undefined;
      const at = rows.findIndex((one) => keyOf(one) === keyOf(row));
      // After a change of tab the row may not be in the list: reload from the top.
      return reload(Math.max(at, 0));
    };
    pending.current = freshDatas;
    return freshDatas;
  }, []);
  return { list, touch };
}
