import { useCallback, useLayoutEffect, useRef } from 'react';
import { useReloadBack, useOnReturn } from '../../app/hub';
import { usePagedList } from '../../kit';
import type { FetchPage } from '../../kit';

/**
 * A list that goes by offset, and reloads from the row that the shopper has acted on: the rows above it stay.
 * `touch(row)` asks for that on return to the screen, and gives the function that does it at once.
 * Rows of the same `groupOf` change together, so the reload begins with the first of them.
 * With `reloadOnReturn`, a return after no row was touched reloads all: a search above may have changed any.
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
  // Before the next one, which uses up what is pending.
  useReloadBack(() => !pending.current && !reloadOnReturn && list.reload());
  useOnReturn(() => void (pending.current ? pending.current() : reloadOnReturn && list.reload()));

  const touch = useCallback((row: Row) => {
    const { groupOf: keyOf } = latest.current;
    const freshDatas = () => {
      const { rows, reload } = latest.current.list;
      pending.current = undefined;
      const at = rows.findIndex((one) => keyOf(one) === keyOf(row));
      // After a change of tab the row isn't among them: all of the list may have changed then.
      return reload(Math.max(at, 0));
    };
    pending.current = freshDatas;
    return freshDatas;
  }, []);
  return { list, touch };
}
