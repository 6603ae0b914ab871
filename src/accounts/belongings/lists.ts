import type { DataList, Footprint } from './records';

/** The new page behind the rows shown so far. */
export const append = <Row, Page extends DataList<Row>>(page: Page, oldList: readonly Row[] = []): Page => {
  const data = [...oldList, ...page.data];
  return { ...page, data, empty: data.length === 0 };
};

/** The list after one of its rows was deleted on the server. */
export function without<Row>(list: DataList<Row>, isGone: (row: Row) => boolean): DataList<Row> {
  const data = list.data.filter((row) => !isGone(row));
  const total = Math.max((list.total ?? list.data.length) - (list.data.length - data.length), 0);
  return { ...list, data, total, empty: total === 0 };
}

/** Each day of the history starts with the first of its rows. */
export const markDays = (rows: readonly Footprint[]): Footprint[] =>
  rows.map((row, at) => {
    const isFirstItemOfDay = at === 0 || row.visitAtFormat !== rows[at - 1]!.visitAtFormat;
    return row.isFirstItemOfDay === isFirstItemOfDay ? row : { ...row, isFirstItemOfDay };
  });
