import { Refusal } from './answer';

export const sumOf = <Row>(rows: readonly Row[], amountOf: (row: Row) => number) =>
  rows.reduce((sum, row) => sum + amountOf(row), 0);

/** Groups in the order in which their first line comes. */
export function groupedBy<Line, Key>(lines: readonly Line[], keyOf: (line: Line) => Key): [Key, Line[]][] {
  const groups = new Map<Key, Line[]>();
  for (const line of lines) {
    const key = keyOf(line);
    const group = groups.get(key);
    if (group) group.push(line);
    else groups.set(key, [line]);
  }
  return [...groups];
}

/** The rows of a body's field that should be a list. */
export const listIn = <Row>(value: readonly Row[] | null | undefined): Row[] =>
  Array.isArray(value) ? (value as Row[]).filter(Boolean) : [];

/** A table's entry under a name from outside, which may be "constructor" or "__proto__". */
export const lookUp = <Value>(table: Readonly<Record<string, Value>>, name = '') =>
  Object.hasOwn(table, name) ? table[name] : undefined;

export function removeRow<Row>(rows: Row[], isIt: (row: Row) => boolean) {
  const index = rows.findIndex(isIt);
  if (index < 0) throw new Refusal(404, '记录不存在');
  rows.splice(index, 1);
  return true;
}
