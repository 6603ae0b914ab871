import { withoutRows } from '../../kit';
import type { PageSource } from '../../kit';
import type { Footprint } from './records';

export const firstPage = { page: 'first' } as const;

/** Where a list is kept. */
export type Place<Row> = Pick<PageSource<Row>, 'read' | 'write'>;

export const forget = <Row>({ read, write }: Place<Row>, isGone: (row: Row) => boolean) =>
  write(withoutRows(read(), isGone));

/** Each day of the history starts with the first of its rows. */
export function markDays(rows: readonly Footprint[]): readonly Footprint[] {
  const marked = rows.map((row, at) => {
    const isFirstItemOfDay = at === 0 || row.visitAtFormat !== rows[at - 1]!.visitAtFormat;
    return row.isFirstItemOfDay === isFirstItemOfDay ? row : { ...row, isFirstItemOfDay };
  });
  // The list on the screen tells by its rows' identity whether others have come.
  return marked.every((row, at) => row === rows[at]) ? rows : marked;
}
