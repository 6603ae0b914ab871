import { useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';
import { getWindowHeight } from '../styles';
import type { ScrollEvent } from './types';

interface EndOptions<Row> {
  rows: readonly Row[];
  /** Whether the list has drawn all its rows. */
  isDrawn: boolean;
  onEnd?: () => void;
  endDistance: number;
  /** What scrolls. A list without it is as tall as its rows, and scrolls with the page. */
  frameOf?: () => View | null | undefined;
}

/**
 * Calls `onEnd` once whenever the end of the rows is near. React Native reports that once for each height of the
 * content: not again when rows come that don't fill the window, nor after a reload during which the end was reached. So
 * the place of `ref`, which belongs below the rows, is also checked after each change of them.
 */
export function useEnd<Row>({ rows, isDrawn, onEnd, endDistance, frameOf }: EndOptions<Row>) {
  const ref = useRef<View>(null);
  const reportedRows = useRef<readonly Row[]>(null);
  const reached = () => {
    if (!onEnd || !rows.length || reportedRows.current === rows) return;
    reportedRows.current = rows;
    onEnd();
  };
  const check = useEffectEvent(() => {
    const checkAbove = (bottom: number) =>
      ref.current?.measureInWindow((_x, end, width) => {
        // A hidden list has no size.
        if (width && end - bottom <= endDistance) reached();
      });
    if (frameOf) frameOf()?.measureInWindow((_x, top, _width, height) => checkAbove(top + height));
    else checkAbove(getWindowHeight());
  });
  const mayLoadMore = !!onEnd && isDrawn;
  useEffect(() => {
    if (mayLoadMore) check();
  }, [rows, mayLoadMore]);

  return {
    ref,
    reached,
    scrolled({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: ScrollEvent) {
      const distance = contentSize.height - contentOffset.y - layoutMeasurement.height;
      if (distance > endDistance) reportedRows.current = null;
    },
  };
}
