// Separate from paged.ts, because the user model needs these in the mobile site's first load.
import type { PagedList } from './paged';

export const noRows: PagedList<never, never> = { data: [] };

/** Removes rows that were deleted on the server, adjusting `total` and `gaps` so that paging continues correctly. */
export function withoutRows<List extends PagedList<unknown>>(
  list: List,
  isGone: (row: List['data'][number]) => boolean,
): List {
  const data = list.data.filter((row) => !isGone(row));
  const gone = list.data.length - data.length;
  if (!gone) return list;
  return {
    ...list,
    data,
    total: list.total && Math.max(list.total - gone, 0),
    gaps: list.gaps?.map((gap) => gap - list.data.slice(0, gap).filter(isGone).length),
    // Drops any request in flight, whose response could still contain the deleted row.
    requestId: undefined,
  };
}
