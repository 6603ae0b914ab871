/*
 * Draws one line of a list from the full `rows` array and the index of the line's first row. A row
 * renders inside its own boundary, so one that throws gives way to a short notice while its
 * neighbours stay. The memo comparison at the end decides when a line is drawn again, so a new
 * prop that affects the drawing has to be compared there too.
 */
import { memo } from 'react';
import type { ReactNode, Ref } from 'react';
import { View } from 'react-native';
import { Boundary } from '../basics/Boundary';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

export interface LineProps {
  rows: readonly unknown[];
  /** The index of the line's first row. */
  first: number;
  columns: number;
  gap: number;
  renderRow(row: never, index: number): ReactNode;
  separator?: ReactNode;
  element?: Ref<View>;
}

/** A component of its own, so that what `renderRow` throws stays inside the row's boundary. */
const Row = ({ row, index, renderRow }: { row: unknown; index: number } & Pick<LineProps, 'renderRow'>) =>
  row === null || row === undefined ? null : renderRow(row as never, index);

const BrokenRow = () => (
  <Text kind="note" style={styles.broken}>
    该内容暂时无法显示
  </Text>
);

/** One line of a list: a single row, or several side by side. */
function DrawnLine({ rows, first, columns, gap, renderRow, separator, element }: LineProps) {
  const drawn = (index: number) => (
    <Boundary resetKey={rows[index]} fallback={<BrokenRow />}>
      <Row row={rows[index]} index={index} renderRow={renderRow} />
    </Boundary>
  );
  // Positions count rows, not lines, and start at 1: with two columns, the line whose `first` is 4
  // holds positions 5 and 6.
  const place = (index: number) =>
    ({ role: 'listitem', 'aria-posinset': index + 1, 'aria-setsize': rows.length }) as const;
  // Separators belong to single-column lists and stand between rows, so the last row has none.
  if (columns === 1)
    return (
      <View ref={element} {...place(first)}>
        {drawn(first)}
        {first < rows.length - 1 && separator}
      </View>
    );
  // Empty cells fill up a short last line, or its rows would stretch over the full width. Five
  // rows in two columns end with row 4 beside an empty cell.
  return (
    <View ref={element} style={[styles.line, { gap }]}>
      {Array.from({ length: columns }, (_, column) => first + column).map((index) =>
        index < rows.length ? (
          <View key={index} style={styles.cell} {...place(index)}>
            {drawn(index)}
          </View>
        ) : (
          <View key={index} style={styles.cell} />
        ),
      )}
    </View>
  );
}

/**
 * Part of the comparison because of the separator: when a list grows from 10 rows to 20, row 9 is
 * no longer the last and has to gain one.
 */
const isLast = ({ first, columns, rows }: LineProps) => first + columns >= rows.length;

/** Re-renders only when one of its own rows changes, not when the list grows. */
export const Line = memo(
  DrawnLine,
  (before, after) =>
    before.first === after.first &&
    before.columns === after.columns &&
    before.gap === after.gap &&
    before.renderRow === after.renderRow &&
    before.separator === after.separator &&
    isLast(before) === isLast(after) &&
    Array.from({ length: after.columns }, (_, column) => after.first + column).every(
      (index) => before.rows[index] === after.rows[index],
    ),
);

const styles = createStyles({
  line: { flexDirection: 'row' },
  broken: { padding: theme.space_md, textAlign: 'center' },
  cell: { flex: 1, minWidth: 0 },
});
