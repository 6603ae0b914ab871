import { Refusal } from './answer';

export const sumOf = <Row>(rows: readonly Row[], amountOf: (row: Row) => number) =>
  rows.reduce((sum, row) => sum + amountOf(row), 0);

/** The groups are ordered by their first line. */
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

/** Reads a request field that should be an array: drops empty rows, and gives `[]` for anything else. */
export const listIn = <Row>(value: readonly Row[] | null | undefined): Row[] =>
  Array.isArray(value) ? (value as Row[]).filter(Boolean) : [];

/** Looks up an untrusted key, ignoring inherited properties such as "constructor" and "__proto__". */
export const lookUp = <Value>(table: Readonly<Record<string, Value>>, name = '') =>
  Object.hasOwn(table, name) ? table[name] : undefined;

export function removeRow<Row>(rows: Row[], isIt: (row: Row) => boolean) {
  const index = rows.findIndex(isIt);
  if (index < 0) throw new Refusal(404, '记录不存在');
  rows.splice(index, 1);
  return true;
}
