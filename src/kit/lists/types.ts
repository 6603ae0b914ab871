import type { ReactNode, Ref } from 'react';
import type { GestureResponderEvent, StyleProp, ViewStyle } from 'react-native';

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
  /** True unless told otherwise. */
  animated?: boolean;
}

export interface ListHandle {
  scrollTo(target: ScrollTarget): void;
  /** How far the list is scrolled along its own direction. */
  offset(): number;
}

/** A record without an own id is known by its place. */
export type KeyOf<Row> = (row: Row, index: number) => string | number;

export interface ListViewProps<Row> {
  rows: readonly Row[];
  /** Keep its identity between draws: a row draws again when its record or this function changes. */
  renderRow(row: Row, index: number): ReactNode;
  /** The row's `id` unless given. */
  keyOf?: KeyOf<Row>;
  /** Rows side by side. */
  columns?: number;
  /** Space between the columns. */
  gap?: number;
  header?: ReactNode;
  footer?: ReactNode;
  /** Drawn in place of the rows when there are none. */
  empty?: ReactNode;
  separator?: ReactNode;
  /** Called when the end comes nearer than `endDistance`, and again whenever the list has grown since. */
  onEnd?(): void;
  endDistance?: number;
  onScroll?(event: ScrollEvent): void;
  /** At most one scroll event in this many milliseconds; the place where the list rests is always told. */
  scrollThrottle?: number;
  onContentSizeChange?(width: number, height: number): void;
  /** Pulling the list down calls it; the indicator turns until the promise settles. */
  onRefresh?(): unknown;
  /** How far from the top the pull's indicator shows, for a list that begins under a header. */
  refreshOffset?: number;
  /** What was drawn once stays: for few rows that keep state, such as the sections of a page. */
  keepsRows?: boolean;
  horizontal?: boolean;
  scrollEnabled?: boolean;
  showsScrollBar?: boolean;
  /** Rows drawn before the list knows its size. */
  initialRows?: number;
  onTouchStart?(event: GestureResponderEvent): void;
  onTouchMove?(event: GestureResponderEvent): void;
  onTouchEnd?(event: GestureResponderEvent): void;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** What the list holds, for assistive tech. */
  label?: string;
  testID?: string;
  ref?: Ref<ListHandle>;
}
