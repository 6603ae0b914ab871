import { use, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { Dimensions, FlatList, View } from 'react-native';
import type { ListRenderItem } from 'react-native';
import { safeBottom } from '../edges';
import { createStyles } from '../styles';
import { Line } from './Line';
import { keysOf } from './lines';
import { InListContext } from './nesting';
import type { ListViewProps, ScrollEvent } from './types';
import { useRowShield } from './use-row-shield';

/** Built on React Native's windowed list. With several columns, each of its items is a line of rows. */
export function ListView<Row>({
  rows,
  renderRow,
  keyOf,
  columns = 1,
  gap = 0,
  header,
  footer,
  empty,
  separator,
  onEnd,
  endDistance = 100,
  onScroll,
  scrollThrottle = 16,
  onRefresh,
  refreshOffset,
  keepsRows,
  growsAbove,
  showsScrollBar = true,
  initialRows = 10,
  style,
  contentStyle,
  label,
  ref,
  ...props
}: ListViewProps<Row>) {
  // React Native renders an inner list as a plain view.
  const isInner = use(InListContext) && !props.horizontal;
  const list = useRef<FlatList<string>>(null);
  const offset = useRef(0);
  const told = useRef<readonly Row[]>(null);
  const [refreshing, setRefreshing] = useState(false);

  useRowShield(rows.length);
  const lines = useMemo(
    () => keysOf(rows, keyOf).filter((_key, index) => index % columns === 0),
    [rows, keyOf, columns],
  );
  const renderItem: ListRenderItem<string> = ({ index }) => (
    <Line first={index * columns} {...{ rows, columns, gap, renderRow, separator }} />
  );
  const scrolled = (event: ScrollEvent) => {
    const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
    offset.current = props.horizontal ? contentOffset.x : contentOffset.y;
    if (contentSize.height - contentOffset.y - layoutMeasurement.height > endDistance) told.current = null;
    onScroll?.(event);
  };
  const reachedEnd = () => {
    if (!rows.length || told.current === rows) return;
    told.current = rows;
    onEnd?.();
  };
  const refresh = async () => {
    setRefreshing(true);
    await Promise.allSettled([onRefresh?.()]);
    setRefreshing(false);
  };

  useImperativeHandle(
    ref,
    () => ({
      scrollTo: ({ x = 0, y = 0, animated = true }) =>
        isInner || list.current?.scrollToOffset({ offset: props.horizontal ? x : y, animated }),
      offset: () => offset.current,
    }),
    [props.horizontal, isInner],
  );
  return (
    <InListContext value={!props.horizontal}>
      <FlatList
        {...props}
        style={isInner ? [style, contentStyle] : style}
        ref={list}
        accessibilityLabel={label}
        data={lines}
        extraData={rows}
        keyExtractor={(key) => key}
        renderItem={renderItem}
        initialNumToRender={Math.ceil(initialRows / columns)}
        ListHeaderComponent={<>{header}</>}
        ListFooterComponent={
          <>
            {footer}
            {!props.horizontal && !isInner && <View style={styles.edge} />}
          </>
        }
        ListEmptyComponent={<>{empty}</>}
        // In viewport heights: enough to keep every section of the longest page mounted.
        windowSize={keepsRows ? 99 : undefined}
        onEndReached={reachedEnd}
        onEndReachedThreshold={endDistance / Dimensions.get('window').height}
        onScroll={scrolled}
        scrollEventThrottle={scrollThrottle}
        refreshing={refreshing}
        progressViewOffset={refreshOffset}
        onRefresh={isInner ? undefined : onRefresh && refresh}
        showsVerticalScrollIndicator={showsScrollBar}
        showsHorizontalScrollIndicator={showsScrollBar}
        contentContainerStyle={[styles.content, contentStyle]}
        maintainVisibleContentPosition={growsAbove ? atFirstVisibleRow : undefined}
      />
    </InListContext>
  );
}

const atFirstVisibleRow = { minIndexForVisible: 0, autoscrollToTopThreshold: 1 };

const styles = createStyles({ content: { flexGrow: 1 }, edge: { height: safeBottom } });
