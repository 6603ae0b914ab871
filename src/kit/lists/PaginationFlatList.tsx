/*
 * Translates props named as in React Native's flat list into those of `PagedView`.
 * `useNumberedPages` holds the paging, and its result goes both to the effect that loads the first
 * page and to the view that draws the rows and asks for more. `onEndReachedThreshold` becomes a
 * distance through the window's height: 0.01 of a height of 800 is 8.
 */
import { createElement, isValidElement, useCallback, useEffect, useEffectEvent, useRef } from 'react';
import type { ComponentType, ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles, getWindowHeight } from '../styles';
import { PagedView } from './PagedView';
import type { PagedProps } from './PagedView';
import { useNumberedPages } from './use-numbered-pages';
import type { NumberedPagesProps } from './use-numbered-pages';

type Part = ComponentType | ReactElement | null;
/**
 * Elements, null and undefined pass through as they are; a component becomes an element without
 * props.
 */
const drawn = (part: Part | undefined): ReactNode =>
  !part || isValidElement(part) ? part : createElement(part as ComponentType);

/**
 * Left out of the inherited props because the flat list's names take their place, such as
 * `renderItem` for `renderRow`.
 */
type Named = 'renderRow' | 'renderHeader' | 'renderFooter' | 'columns' | 'initialListSize';

/** The names are those of React Native's flat list. */
interface PaginationFlatListProps<Row> extends Omit<PagedProps<Row>, Named>, NumberedPagesProps<Row> {
  /** Loads the first page itself when it appears. */
  initGetData?: boolean;
  /**
   * `offset` is handed on as `y`, so `{ offset: 200 }` scrolls to `y: 200`.
   */
  toSpecifyPosition?: { offset: number; animated?: boolean };
  renderItem(info: { item: Row; index: number }): ReactNode;
  /** What `renderItem` reads beside the row: a change draws the rows again. */
  extraData?: unknown;
  numColumns?: number;
  keyExtractor?(row: Row, index: number): string;
  ListHeaderComponent?: Part;
  ListFooterComponent?: Part;
  /**
   * Null counts as omitted: `PagedView` then shows its default empty view.
   */
  ListEmptyComponent?: Part;
  ItemSeparatorComponent?: Part;
  /** In lengths of the list's window. */
  onEndReachedThreshold?: number;
  scrollEventThrottle?: number;
  /**
   * Applies to a vertical list; a horizontal one reads the next prop instead.
   */
  showsVerticalScrollIndicator?: boolean;
  showsHorizontalScrollIndicator?: boolean;
}

/** The paged list that loads its first page itself and keeps header and footer around an empty view. */
export function PaginationFlatList<Row>({
  initGetData = true,
  toSpecifyPosition,
  renderItem,
  extraData,
  numColumns,
  keyExtractor,
  ListHeaderComponent,
  ListFooterComponent,
  ListEmptyComponent,
  ItemSeparatorComponent,
  onEndReachedThreshold = 0.01,
  scrollEventThrottle = 100,
  showsVerticalScrollIndicator = true,
  showsHorizontalScrollIndicator = true,
  style,
  ...props
}: PaginationFlatListProps<Row>) {
  const pages = useNumberedPages(props);
  // Starts as true when the owner loads the first page, which turns `start` into a no-op.
  // Otherwise it keeps a repeated run of the effect from restarting the list. Later changes of
  // `initGetData` have no effect.
  const hasStarted = useRef(!initGetData);
  const start = useEffectEvent(() => {
    if (!hasStarted.current) void pages.restart();
    hasStarted.current = true;
  });
  useEffect(() => start(), []);

  // The position comes as a string, so `'7'` becomes index 7. A new identity of this callback is
  // what makes `PagedView` renew its own row callback.
  const renderRow = useCallback(
    (item: Row, _section: string, position: string) => renderItem({ item, index: Number(position) }),
    // `extraData` is there to draw the rows again.
    // oxlint-disable-next-line react/exhaustive-deps, react/memo-dependencies
    [renderItem, extraData],
  );
  const header = drawn(ListHeaderComponent);
  // A given footer replaces the loading, failure and end texts of `ListEnd`; without one,
  // `renderFooter` stays undefined and `PagedView` draws them.
  const footer = drawn(ListFooterComponent);
  return (
    <View style={[styles.frame, style]}>
      <PagedView
        {...props}
        framed
        pages={pages}
        isEmpty={props.dataList?.empty}
        renderRow={renderRow}
        renderHeader={() => header}
        renderFooter={footer ? () => footer : undefined}
        emptyComponent={drawn(ListEmptyComponent)}
        separator={drawn(ItemSeparatorComponent)}
        keyOf={keyExtractor}
        columns={numColumns}
        initialListSize={props.pageSize}
        toSpecifyPosition={toSpecifyPosition && { ...toSpecifyPosition, y: toSpecifyPosition.offset }}
        endDistance={onEndReachedThreshold * getWindowHeight()}
        scrollThrottle={scrollEventThrottle}
        showsScrollBar={props.horizontal ? showsHorizontalScrollIndicator : showsVerticalScrollIndicator}
        indicator=""
      />
    </View>
  );
}

const styles = createStyles({ frame: { flex: 1 } });
