/*
 * Draws the sort bar above search results and the dropdown of its first cell. Both are controlled:
 * the sort code and the menu's state come in as props, and taps go out through callbacks. The bar
 * is memoized, so the parent must pass stable callbacks for it to skip renders.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import type { SearchSortCode } from '../records';
import { Arrow, ColumnCell, SortBar, SortCell, TwoWayCell } from './SortBar';
import { sortCodes } from './values';

const { usual, newest, sales, salesReversed, cheapFirst, dearFirst } = sortCodes;

/**
 * Shared by the bar and its dropdown, so both mark the same order as current.
 */
interface SortProps {
  sort: SearchSortCode;
  onSortChange(code: SearchSortCode): void;
}
export interface ColumnSwitchProps {
  /** False: the last cell switches between one and two columns, in place of "筛选". */
  isTop?: boolean;
  isTwoCol?: boolean;
  /**
   * Needed only when `isTop` is false; without it a tap on the column cell does nothing.
   */
  toggleColType?(): void;
}
interface SearchConditionsFilterProps extends SortProps, ColumnSwitchProps {
  /**
   * Kept by the parent, which also has to show the dropdown; the bar only turns its arrow and sets
   * the expanded state.
   */
  isMenuOpen: boolean;
  toggleMenu(): void;
  showFilterPop(): void;
}

/** The sort bar of the results. */
export const SearchConditionsFilter = memo(function SearchConditionsFilter({
  sort,
  onSortChange,
  isMenuOpen,
  toggleMenu,
  showFilterPop,
  isTop = true,
  isTwoCol = false,
  toggleColType,
}: SearchConditionsFilterProps) {
  // The first cell stands for two orders. With `newest` it is active and reads "新品"; with a sales
  // or price order it is inactive and falls back to "综合".
  const isGeneral = sort === usual || sort === newest;
  return (
    <SortBar>
      <SortCell
        label={sort === newest ? '新品' : '综合'}
        active={isGeneral}
        expanded={isMenuOpen}
        onPress={toggleMenu}
      >
        <Arrow type={isMenuOpen ? 'shang' : 'xia'} active={isGeneral} />
      </SortCell>
      <TwoWayCell label="销量" codes={[sales, salesReversed]} sort={sort} onSort={onSortChange} />
      <TwoWayCell label="价格" codes={[cheapFirst, dearFirst]} sort={sort} onSort={onSortChange} />
      {isTop ? (
        <SortCell label="筛选" onPress={showFilterPop}>
          <Svg type="filter" size={16} color={theme.color_text_secondary} />
        </SortCell>
      ) : (
        <ColumnCell isTwoCol={isTwoCol} onPress={() => toggleColType?.()} />
      )}
    </SortBar>
  );
});

/**
 * Only the orders behind the first cell; sales and price have their own cells in the bar.
 */
const generalOrders = [
  { key: usual, name: '综合排序' },
  { key: newest, name: '新品优先' },
] as const;

/** The dropdown of the bar's first cell. */
export const SearchConditionsFilterOptions = ({ sort, onSortChange }: SortProps) => (
  <View>
    {generalOrders.map(({ key, name }) => (
      <Pressable
        key={name}
        role="button"
        name={name}
        selected={key === sort}
        feedback="shade"
        tight
        onPress={() => onSortChange(key)}
        style={styles.row}
      >
        <Text style={[styles.name, key === sort && styles.chosen]}>{name}</Text>
        {key === sort && <Svg type="checked" size={14} color={theme.brand_primary} />}
      </Pressable>
    ))}
  </View>
);

const styles = createStyles({
  row: { height: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: theme.space_xl },
  name: { flex: 1, fontSize: theme.font_size_base, color: theme.color_text_secondary },
  chosen: { color: theme.brand_primary },
});
