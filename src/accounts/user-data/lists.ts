import { loadPage } from '../../kit';
import type { PageAnswer, PageQuery, PageRequest, PagedList } from '../../kit';
import type { Footprint } from './records';

const pageSize = 10;
export const firstPage = { pageNo: 1, pageSize };

/** Where a list is kept. */
export interface Place<Row> {
  read: () => PagedList<Row>;
  write: (list: PagedList<Row>) => void;
}
export type Fetch<Row> = (query: PageQuery) => Promise<PageAnswer<Row>>;

export async function load<Row>({ read, write }: Place<Row>, request: PageRequest<Row>, fetch: Fetch<Row>) {
  await loadPage(request, fetch, read, write);
}

/** The list after one of its rows was deleted on the server. */
export function without<Row>(list: PagedList<Row>, isGone: (row: Row) => boolean): PagedList<Row> {
  const data = list.data.filter((row) => !isGone(row));
  const total = Math.max((list.total ?? list.data.length) - (list.data.length - data.length), 0);
  // A page on its way isn't waited for any more: it would bring the row back.
  return { data, total, empty: total === 0 };
}

/**
 * After a deletion the rows behind it have moved up, and the next page would begin one too late: the last page is
 * read again. A failure shows at the end of the list, where it can be tried once more.
 */
export function closeGap<Row>(place: Place<Row>, fetch: Fetch<Row>) {
  const { data, total = 0 } = place.read();
  if (data.length >= total) return;
  const kept = data.length - (data.length % pageSize);
  const request = { pageNo: kept / pageSize + 1, pageSize, oldList: data.slice(0, kept) };
  load(place, request, fetch).catch(() => {});
}

export function forget<Row>(place: Place<Row>, isGone: (row: Row) => boolean, fetch: Fetch<Row>) {
  place.write(without(place.read(), isGone));
  closeGap(place, fetch);
}

/** Each day of the history starts with the first of its rows. */
export function markDays(rows: readonly Footprint[]): readonly Footprint[] {
  const marked = rows.map((row, at) => {
    const isFirstItemOfDay = at === 0 || row.visitAtFormat !== rows[at - 1]!.visitAtFormat;
    return row.isFirstItemOfDay === isFirstItemOfDay ? row : { ...row, isFirstItemOfDay };
  });
  // The list on the screen tells by its rows' identity whether others have come.
  return marked.every((row, at) => row === rows[at]) ? rows : marked;
}
