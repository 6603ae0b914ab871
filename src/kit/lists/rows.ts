// Apart from paged.ts, since the user model needs these in the mobile site's first load.
import type { PagedList } from './paged';

export const noRows: PagedList<never, never> = { data: [] };

/** The list after rows were deleted on the server. The next page begins where it must. */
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
    // A page on its way isn't waited for any more: it could bring the row back.
    asked: undefined,
  };
}
