import { noRows, withoutRows } from '../../kit';
import type { PageSource } from '../../kit';
import type { Footprint } from './records';

export const firstPage = { page: 'first' } as const;

/** Reads and writes one list in the state. */
export type Place<Row> = Pick<PageSource<Row>, 'read' | 'write'>;

export const forget = <Row>({ read, write }: Place<Row>, isGone: (row: Row) => boolean) =>
  write(withoutRows(read(), isGone));

/** Drops the rows of a cleared list at once, because the reload that follows may fail. */
export const empty = <Row>({ write }: Place<Row>) => write(noRows);

/** Sets `isFirstItemOfDay` on the first row of each day. */
export function markDays(rows: readonly Footprint[]): readonly Footprint[] {
  const marked = rows.map((row, at) => {
    const isFirstItemOfDay = at === 0 || row.visitAtFormat !== rows[at - 1]!.visitAtFormat;
    return row.isFirstItemOfDay === isFirstItemOfDay ? row : { ...row, isFirstItemOfDay };
  });
  // Return the same array if nothing changed: the list detects new rows by identity.
  return marked.every((row, at) => row === rows[at]) ? rows : marked;
}
