/*
 * Renders a range of lines that a `ListWindow` chooses, between two spacers. The window listens to
 * the scrolling element and calls back with a new range, which becomes state; after the render, a
 * layout effect hands it the result through `settle`, which may ask for another range before the
 * paint. Drawn lines register their elements with it, so that their sizes can be measured. An
 * inner list has no scroller of its own and follows the outer one's.
 */
import { startTransition, use, useImperativeHandle, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { View } from 'react-native';
import type { ViewStyle } from 'react-native';
import { safeBottom } from '../edges';
import { createStyles } from '../styles';
import { Line } from './Line';
import type { LineProps } from './Line';
import { keysOf } from './lines';
import { ListWindow } from './ListWindow';
import type { Range } from './ListWindow';
import { InListContext } from './nesting';
import type { ListViewProps } from './types';
import { usePull } from './use-pull';
import { useRowShield } from './use-row-shield';

/**
 * A windowed list: renders only the rows near the viewport, with spacers for the rest. Rows are in normal
 * flow, so the browser lays them out; their measured sizes are only needed for the spacers.
 */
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
  scrollThrottle = 0,
  onContentSizeChange,
  onRefresh,
  refreshOffset = 0,
  keepsRows = false,
  horizontal = false,
  scrollEnabled = true,
  showsScrollBar = true,
  initialRows = 10,
  onTouchStart,
  onTouchMove,
  onTouchEnd,
  style,
  contentStyle,
  label,
  testID,
  ref,
}: ListViewProps<Row>) {
  const isInner = use(InListContext) && !horizontal;
  const scroller = useRef<HTMLElement & View>(null);
  const content = useRef<HTMLElement & View>(null);
  const body = useRef<HTMLElement & View>(null);
  const [drawn, setDrawn] = useState<Range>([0, Math.ceil(initialRows / columns)]);
  // Created once per mounted list, because it holds the measured sizes and the scroll position. It
  // reads `horizontal` at that moment, so a list has to keep its direction while it is mounted.
  const [view] = useState(
    () =>
      new ListWindow(horizontal, (next, urgency) => {
        const draw = () => setDrawn(next);
        // A scroll event would otherwise let the browser paint the gap first. Ranges asked for by
        // `settle` need no flush: React applies updates from a layout effect before the paint.
        if (urgency === 'late') flushSync(draw);
        else if (urgency === 'ahead') startTransition(draw);
        else draw();
      }),
  );

  useRowShield(rows.length);
  const keys = useMemo(() => keysOf(rows, keyOf), [rows, keyOf]);
  // `settle` compares this object by identity to see whether the lines have changed. A `keyOf`
  // that is new on each render therefore makes it measure the drawn lines each time.
  const lines = useMemo(() => view.lines(keys, columns), [view, keys, columns]);
  const count = lines.keys.length;
  // The rows may have shrunk since the range was chosen. With a range of 20 to 30 and 12 lines
  // left, both ends become 12: no line is drawn, the first spacer covers them, and `settle` then
  // asks for the lines near the viewport.
  const to = Math.min(drawn[1], count);
  const from = Math.min(drawn[0], to);

  // `closest` starts at the element itself, so a list with its own scroller finds that, and an
  // inner one climbs to the outer list's. This effect has to stay above the next, which needs the
  // scroller.
  useLayoutEffect(
    () => view.attach(scroller.current!.closest('[data-scrolls]')!, content.current!, scrollThrottle),
    [view, scrollThrottle],
  );
  // Without dependencies on purpose: the window calls the callbacks it was last given, so they
  // must be handed over after each render.
  useLayoutEffect(() => {
    view.settle({
      rows,
      columns,
      lines,
      range: [from, to],
      body: body.current,
      keepsRows,
      endDistance,
      onEnd,
      onScroll,
      onContentSizeChange,
    });
  });
  useImperativeHandle(
    ref,
    () => ({
      scrollTo: (target) => void (isInner || view.scrollTo(target)),
      offset: () => view.offset,
    }),
    [view, isInner],
  );
  const pull = usePull(scroller, content, horizontal || isInner ? undefined : onRefresh, refreshOffset);

  const scrolling =
    !isInner &&
    ({
      [horizontal ? 'overflowX' : 'overflowY']: scrollEnabled ? 'auto' : 'hidden',
      scrollbarWidth: showsScrollBar ? 'thin' : 'none',
      // Disables the browser's pull to refresh, which would reload the page. Only on the list's own axis, so
      // that swipes across it reach the parent.
      [horizontal ? 'overscrollBehaviorX' : 'overscrollBehaviorY']: 'contain',
    } as ViewStyle);
  // Holds the place of lines that aren't drawn; `last` is exclusive. With 100 lines and a range of
  // 20 to 30, the spacers stand for 0 to 20 and 30 to 100.
  const room = (first: number, last: number) => (
    <View style={{ [horizontal ? 'width' : 'height']: lines.room(first, last) }} />
  );
  return (
    <View
      ref={scroller}
      testID={testID}
      {...(!isInner && { tabIndex: 0, dataSet: { scrolls: true } })}
      style={[!horizontal && !isInner && styles.column, scrolling, style]}
      {...{ onTouchStart, onTouchMove, onTouchEnd }}
    >
      <View ref={content} style={[styles.content, horizontal && styles.rowContent, contentStyle]}>
        {pull}
        <InListContext value={!horizontal}>
          {header}
          {rows.length ? (
            <View ref={body} role="list" aria-label={label} style={horizontal && styles.rowContent}>
              {room(0, from)}
              {lines.keys.slice(from, to).map((key, index) => (
                <WatchedLine
                  key={key}
                  name={key}
                  rows={rows}
                  first={(from + index) * columns}
                  columns={columns}
                  gap={gap}
                  renderRow={renderRow}
                  separator={separator}
                  watch={view.watch}
                />
              ))}
              {room(to, count)}
            </View>
          ) : (
            empty
          )}
          {footer}
        </InListContext>
        {!horizontal && !isInner && <View style={styles.edge} />}
      </View>
    </View>
  );
}

interface WatchedLineProps extends LineProps {
  /**
   * The line's key once more, since React doesn't pass `key` on to the component.
   */
  name: string;
  watch: ListWindow['watch'];
}

function WatchedLine({ name, watch, ...line }: WatchedLineProps) {
  const element = useRef<HTMLElement & View>(null);
  // A child's layout effects run before its parent's, so the first lines register before `attach`
  // has made the observer; `attach` then observes those already registered.
  useLayoutEffect(() => watch(element.current!, name), [watch, name]);
  return <Line {...line} element={element} />;
}

/**
 * The zero basis and `minHeight` let a vertical list take the height that is left and scroll
 * inside it, while `flexShrink: 0` keeps the content from being squeezed to fit.
 */
const styles = createStyles({
  edge: { height: safeBottom },
  column: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minHeight: 0 },
  content: { flexShrink: 0, minWidth: '100%' },
  rowContent: { flexDirection: 'row' },
});
