/*
 * Groups the rows into lines and gives React Native's list just the key of each line; a line finds
 * its rows again through its index. A scroll event updates the offset first, then goes to the end
 * detection, the jump and the caller. A field that gets the focus reaches the keyboard room at the
 * end of the list through a context, and the room moves the list with `scrollBy`. An inner list
 * leaves scrolling on request, refreshing and the keyboard to the list around it.
 */
import { use, useCallback, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import type { ReactNode } from 'react';
import { Dimensions, FlatList, View } from 'react-native';
import type { ListRenderItem, TextInput } from 'react-native';
import { safeBottom } from '../edges';
import { FocusedFieldContext } from '../forms/FormScroll';
import { createStyles } from '../styles';
import { Jump } from './jump';
import { KeyboardRoom } from './KeyboardRoom';
import type { KeyboardRoomHandle } from './KeyboardRoom';
import { Line } from './Line';
import { keysOf } from './lines';
import { InListContext } from './nesting';
import type { ListViewProps, ScrollEvent, ScrollTarget } from './types';
import { useEnd } from './use-end';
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
  onContentSizeChange,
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
  const isPage = !isInner && !props.horizontal;
  const list = useRef<FlatList<string>>(null);
  // A ref and not state, so that scrolling doesn't render the list again.
  const offset = useRef(0);
  const [refreshing, setRefreshing] = useState(false);
  const [hasScrolled, setScrolled] = useState(false);
  const [jump] = useState(() => new Jump());
  // A target is expected to name one axis; the other defaults to 0, so `x || y` picks the one that
  // was given, and 0 when both are 0.
  const scrollTo = useCallback(
    (target: ScrollTarget) =>
      jump.start(target, ({ x = 0, y = 0, animated = true }) =>
        list.current?.scrollToOffset({ offset: x || y, animated }),
      ),
    [jump],
  );

  useRowShield(rows.length);
  // Keeps the key of the first row in each line: five rows in two columns give the keys of rows 0,
  // 2 and 4.
  const lines = useMemo(
    () => keysOf(rows, keyOf).filter((_key, index) => index % columns === 0),
    [rows, keyOf, columns],
  );
  /** How many lines have been drawn so far. Only known once they all are, unless the list keeps its rows. */
  const [drawn, setDrawn] = useState(0);
  const reportDrawn = useCallback((count: number) => setDrawn((before) => Math.max(before, count)), []);
  const renderItem: ListRenderItem<string> = ({ index }) => (
    <Drawn count={index + 1} report={keepsRows || index === lines.length - 1 ? reportDrawn : undefined}>
      <Line first={index * columns} {...{ rows, columns, gap, renderRow, separator }} />
    </Drawn>
  );
  // The offset is stored before the others are called, so a caller that asks the handle for it
  // inside `onScroll` gets the new one. `ending` is declared further down, which works because
  // this runs on events, after the render.
  const scrolled = (event: ScrollEvent) => {
    const { contentOffset } = event.nativeEvent;
    offset.current = props.horizontal ? contentOffset.x : contentOffset.y;
    ending.scrolled(event);
    jump.scrolled(event);
    onScroll?.(event);
  };
  const frameOf = useCallback(() => list.current?.getNativeScrollRef() as View | null | undefined, []);
  // An empty list counts as drawn, since 0 >= 0.
  const isDrawn = drawn >= lines.length;
  const ending = useEnd({ rows, isDrawn, onEnd, endDistance, frameOf: isInner ? undefined : frameOf });

  // `allSettled` also accepts a callback that returns no promise. When the refresh fails, the
  // spinner still goes away, and the error ends here.
  const refresh = async () => {
    setRefreshing(true);
    await Promise.allSettled([onRefresh?.()]);
    setRefreshing(false);
  };

  useImperativeHandle(
    ref,
    () => ({
      // An inner list has no scrolling of its own, so the call does nothing there.
      scrollTo: (target) => void (isInner || scrollTo(target)),
      offset: () => offset.current,
    }),
    [scrollTo, isInner],
  );
  // Lists that aren't the page's own scroller pass on the outer handler, so a field inside a
  // horizontal or an inner list is still shown by the page around it.
  const outerPage = use(FocusedFieldContext);
  const keyboardRoom = useRef<KeyboardRoomHandle>(null);
  const showField = useCallback((field: TextInput) => keyboardRoom.current?.show(field), []);
  // Turns a distance into a position: at offset 300, a distance of 40 scrolls to 340. It relies on
  // the offset that the last scroll event stored.
  const scrollBy = useCallback((distance: number) => scrollTo({ y: offset.current + distance }), [scrollTo]);
  return (
    <InListContext value={!props.horizontal}>
      <FocusedFieldContext value={isPage ? showField : outerPage}>
        <FlatList
          {...props}
          style={isInner ? [style, contentStyle] : style}
          ref={list}
          accessibilityLabel={label}
          data={lines}
          extraData={rows}
          keyExtractor={(key) => key}
          renderItem={renderItem}
          // The list never unmounts its initial lines.
          initialNumToRender={Math.max(keepsRows ? drawn : 0, Math.ceil(initialRows / columns))}
          ListHeaderComponent={<>{header}</>}
          ListFooterComponent={
            <>
              {footer}
              {!props.horizontal && <View ref={ending.ref} style={isPage && styles.edge} />}
              {isPage && <KeyboardRoom ref={keyboardRoom} frameOf={frameOf} scrollBy={scrollBy} />}
            </>
          }
          ListEmptyComponent={<>{empty}</>}
          windowSize={keepsRows ? (hasScrolled ? SCROLLED_WINDOW : RESTING_WINDOW) : undefined}
          maxToRenderPerBatch={keepsRows ? 2 : undefined}
          onEndReached={ending.reached}
          onEndReachedThreshold={endDistance / Dimensions.get('window').height}
          onScroll={scrolled}
          onScrollBeginDrag={() => {
            // The finger takes over from a jump that is still under way. The first drag also
            // widens the window of a list that keeps its rows, and it stays wide afterwards.
            jump.stop();
            if (keepsRows) setScrolled(true);
          }}
          onContentSizeChange={(width, height) => {
            jump.grown();
            onContentSizeChange?.(width, height);
          }}
          scrollEventThrottle={scrollThrottle}
          keyboardShouldPersistTaps="handled"
          refreshing={refreshing}
          progressViewOffset={refreshOffset}
          onRefresh={isInner ? undefined : onRefresh && refresh}
          showsVerticalScrollIndicator={showsScrollBar}
          showsHorizontalScrollIndicator={showsScrollBar}
          contentContainerStyle={[styles.content, contentStyle]}
          maintainVisibleContentPosition={growsAbove ? atFirstVisibleRow : undefined}
        />
      </FocusedFieldContext>
    </InListContext>
  );
}

/**
 * How far a list that keeps its rows draws, in heights of the window: one above and one below the visible part. More as
 * soon as the shopper scrolls, so that no fling reaches the end of what is drawn.
 */
const RESTING_WINDOW = 3;
/**
 * Seven heights are the visible one, with three above it and three below.
 */
const SCROLLED_WINDOW = 7;

interface DrawnProps {
  count: number;
  report?: (count: number) => void;
  children: ReactNode;
}

/** Reports how far the list has been drawn. */
function Drawn({ count, report, children }: DrawnProps) {
  // `report` is a dependency because a line can become the last one without a change of its index,
  // for example when the rows after it are removed. It then gets the callback and has to report.
  useEffect(() => report?.(count), [count, report]);
  return children;
}

/**
 * For lists that grow at the top: the row in view stays where it is when others are added above,
 * unless the list rests within 1 of the top, where it scrolls up to the new ones.
 */
const atFirstVisibleRow = { minIndexForVisible: 0, autoscrollToTopThreshold: 1 };

const styles = createStyles({ content: { flexGrow: 1 }, edge: { height: safeBottom } });
