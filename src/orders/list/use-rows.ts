import { useCallback, useLayoutEffect, useRef } from 'react';
import { useReloadBack, useOnReturn } from '../../app/hub';
import { usePagedList } from '../../kit';
import type { FetchPage } from '../../kit';

/** How a screen loads the record again that a button belongs to. */
export interface Reloads {
  now(): unknown;
  /** To be called before another screen opens. Missing where the screen reloads as a whole. */
  onReturn?(): void;
}

/**
 * An offset-paged list that reloads from the row that the shopper acted on, keeping the rows above it. Rows with the
 * same `groupOf` change together, so the reload starts at the first of them.
 */
export function useRows<Row, Args extends object>(
  fetch: FetchPage<Row, Args>,
  args: Args,
  groupOf: (row: Row) => unknown,
) {
  const list = usePagedList(fetch, args, { by: 'offset' });
  const latest = useRef({ list, groupOf });
  useLayoutEffect(() => {
    latest.current = { list, groupOf };
  });
  /** The row whose screen the shopper has opened. */
  const left = useRef<Row>(undefined);
  const reloadFrom = useCallback((row: Row) => {
    const { list, groupOf: keyOf } = latest.current;
    left.current = undefined;
    const at = list.rows.findIndex((one) => keyOf(one) === keyOf(row));
    // After a change of tab the row may not be in the list: reload from the top.
    return list.reload(Math.max(at, 0));
  }, []);
  // Must run before the hook below, which forgets the row.
  useReloadBack(
    () => left.current || list.reload(),
    () => {
      left.current = undefined;
      return list.reload();
    },
  );
  useOnReturn(() => void (left.current && reloadFrom(left.current)));

  const reloadsOf = useCallback(
    (row: Row): Reloads => ({ now: () => reloadFrom(row), onReturn: () => void (left.current = row) }),
    [reloadFrom],
  );
  return { list, reloadsOf };
}
