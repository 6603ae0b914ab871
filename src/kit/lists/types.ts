import type { ReactNode, Ref } from 'react';
import type { GestureResponderEvent, ScrollViewProps, StyleProp, ViewStyle } from 'react-native';

/** The part of React Native's scroll event that both lists send. */
export interface ScrollEvent {
  nativeEvent: {
    contentOffset: { x: number; y: number };
    contentSize: { width: number; height: number };
    layoutMeasurement: { width: number; height: number };
  };
}

export interface ScrollTarget {
  x?: number;
  y?: number;
  /** Defaults to true. */
  animated?: boolean;
}

export interface ScrollHandle {
  scrollTo(target: ScrollTarget): void;
}

export interface ScrollerProps extends ScrollViewProps {
  ref?: Ref<ScrollHandle>;
}

export interface ListHandle extends ScrollHandle {
  /** The scroll offset along the list's axis. */
  offset(): number;
}

/** Gives a row's key. Use the index for rows without an id. */
export type KeyOf<Row> = (row: Row, index: number) => string | number;

export interface ListViewProps<Row> {
  rows: readonly Row[];
  /** Must be a stable function: a row re-renders when its record or this function changes. */
  renderRow(row: Row, index: number): ReactNode;
  /** Defaults to the row's `id`. */
  keyOf?: KeyOf<Row>;
  /** The number of rows side by side. */
  columns?: number;
  /** Space between the columns. */
  gap?: number;
  header?: ReactNode;
  footer?: ReactNode;
  /** Shown when there are no rows. */
  empty?: ReactNode;
  separator?: ReactNode;
  /** Called when the end is within `endDistance`, and again each time the list has grown. */
  onEnd?(): void;
  endDistance?: number;
  onScroll?(event: ScrollEvent): void;
  /** At most one scroll event in this many milliseconds. The final position is always reported. */
  scrollThrottle?: number;
  onContentSizeChange?(width: number, height: number): void;
  /** Enables pull to refresh. The spinner shows until the returned promise settles. */
  onRefresh?(): unknown;
  /** The refresh spinner's distance from the top, for a list that starts under a header. */
  refreshOffset?: number;
  /** Keeps rows mounted once rendered. For a few stateful rows, such as the sections of a page. */
  keepsRows?: boolean;
  /**
   * On phones: holds the visible rows in place when a reload brings new ones above them, as browsers do. Only for a list
   * without a header, by which the page would be held in place while the rows arrive.
   */
  growsAbove?: boolean;
  horizontal?: boolean;
  scrollEnabled?: boolean;
  showsScrollBar?: boolean;
  /** The number of rows rendered before the list has been measured. */
  initialRows?: number;
  onTouchStart?(event: GestureResponderEvent): void;
  onTouchMove?(event: GestureResponderEvent): void;
  onTouchEnd?(event: GestureResponderEvent): void;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** The list's accessible name. */
  label?: string;
  testID?: string;
  ref?: Ref<ListHandle>;
}
