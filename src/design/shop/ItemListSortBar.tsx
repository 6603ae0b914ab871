/*
 * Draws the bar above a list of goods, with three sort options and a button that switches between
 * one and two columns. It holds no state: the caller passes in the current order and layout, and a
 * tap reports the wanted code through `onSort` or calls `onColumns`. What is highlighted therefore
 * changes when the caller passes new props.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';

/** The server's codes; none stands for its own order. */
export const sortCodes = { usual: '', sales: '10', cheapFirst: '40', dearFirst: '41' } as const;
/**
 * The union of the codes above, `'' | '10' | '40' | '41'`. It depends on `as const`, without which
 * it would widen to `string`.
 */
export type SortCode = (typeof sortCodes)[keyof typeof sortCodes];

interface ItemListSortBarProps {
  sort: SortCode;
  isTwoCol: boolean;
  /**
   * Also called when the option that is already active is tapped: the two plain options then pass
   * the same code again.
   */
  onSort: (sort: SortCode) => void;
  onColumns: () => void;
}

export function ItemListSortBar({ sort, isTwoCol, onSort, onColumns }: ItemListSortBarProps) {
  const { usual, sales, cheapFirst, dearFirst } = sortCodes;
  // Price has two codes but one label, which is highlighted for both; the arrows tell the
  // direction.
  const isByPrice = sort === cheapFirst || sort === dearFirst;
  const option = (label: string, active: boolean, code: SortCode, arrows?: ReactNode) => (
    <Pressable
      role="button"
      name={`按${label}排序`}
      selected={active}
      tight
      onPress={() => onSort(code)}
      style={styles.option}
    >
      <Text style={[styles.label, active && styles.active]}>{label}</Text>
      {arrows}
    </Pressable>
  );
  // `shang` is the up arrow, lit for cheapest first, and `xia` the down arrow, lit for dearest
  // first.
  const arrow = (type: 'shang' | 'xia', active: boolean) => (
    <Svg
      type={type}
      width={8}
      height={6}
      color={active ? theme.brand_primary : theme.search_quick_filter_title_color}
    />
  );
  // A tap on the price goes from '' or '10' to '40', then to '41', then back to '40', so it starts
  // with the cheapest. The last button's name and icon stand for the layout that a tap would
  // bring, not the current one.
  return (
    <View style={styles.bar}>
      {option('综合', sort === usual, usual)}
      {option('销量', sort === sales, sales)}
      {option(
        '价格',
        isByPrice,
        sort === cheapFirst ? dearFirst : cheapFirst,
        <View style={styles.arrows}>
          {arrow('shang', sort === cheapFirst)}
          {arrow('xia', sort === dearFirst)}
        </View>,
      )}
      <Pressable
        role="button"
        name={isTwoCol ? '单列显示' : '双列显示'}
        tight
        onPress={onColumns}
        style={styles.columns}
      >
        <Svg type={isTwoCol ? 'oneRow' : 'twoCol'} size={18} color={theme.brand_primary} />
      </Pressable>
    </View>
  );
}

/**
 * The sort options share the width that the 44-point column button leaves.
 */
const styles = createStyles({
  bar: { height: 40, flexDirection: 'row', alignItems: 'center', backgroundColor: theme.white },
  option: {
    flex: 1,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  label: { fontSize: 14, color: theme.color_text_caption },
  active: { color: theme.brand_primary },
  arrows: { height: 14, justifyContent: 'space-between' },
  columns: { width: 44, height: 40, alignItems: 'center', justifyContent: 'center' },
});
