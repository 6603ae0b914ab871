import { Dimensions, StatusBar, StyleSheet, useWindowDimensions } from 'react-native';
import type { DimensionValue, ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { columnWidth, designWidth } from '../base/column';
import { isAndroid } from '../platform/os';
import { whenIdle } from '../platform/idle';
import { theme } from './theme';

/** The app's current width. A component that must re-render when it changes uses `useWindowWidth`. */
export const getWindowWidth = () => columnWidth(Dimensions.get('window').width);
export const getWindowHeight = () => Dimensions.get('window').height;
export const useWindowWidth = () => columnWidth(useWindowDimensions().width);

/** Converts design units to this screen's units. The design is 375 units wide. */
export const rem = (length: number) => (length * getWindowWidth()) / designWidth;

export const androidStatusBarHeight = isAndroid ? (StatusBar.currentHeight ?? 0) : 0;

type Style = ViewStyle & TextStyle & ImageStyle;
type AnyStyle = ViewStyle | TextStyle | ImageStyle;
export type Sheet = { [name: string]: AnyStyle | { [name: string]: AnyStyle } };

const plainNumbers = new Set([
  'flex',
  'flexGrow',
  'flexShrink',
  'opacity',
  'zIndex',
  'elevation',
  'aspectRatio',
  'fontWeight',
  'shadowOpacity',
  // Hairlines aren't scaled.
  'borderWidth',
  'borderTopWidth',
  'borderRightWidth',
  'borderBottomWidth',
  'borderLeftWidth',
]);

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isGroup = (value: unknown): value is Record<string, unknown> =>
  isRecord(value) && Object.keys(value).length > 0;

function scale(sheet: Record<string, unknown>): Record<string, unknown> {
  const scaled = Object.entries(sheet).map(([name, value]) => {
    if (isGroup(value)) return [name, scale(value)];
    return [name, typeof value === 'number' && !plainNumbers.has(name) ? rem(value) : value];
  });
  return Object.fromEntries(scaled);
}

/** Styles from `StyleSheet.create` render faster in browsers, and are still plain objects. */
const register = (value: unknown): unknown =>
  isGroup(value) && !Object.values(value).some(isRecord)
    ? StyleSheet.create({ style: value as AnyStyle }).style
    : value;

/** Merges two style sheets, property by property. */
export function conversion<O extends Sheet, B extends Sheet>(overrides: O, base: B): Omit<B, keyof O> & O {
  const merged: Record<string, unknown> = {};
  for (const [name, style] of Object.entries(base)) {
    const flat = StyleSheet.flatten(style as StyleProp<Style>);
    if (isRecord(flat)) merged[name] = { ...flat, ...(overrides[name] as object | undefined) };
  }
  for (const name of Object.keys(overrides)) if (!(name in base)) merged[name] = overrides[name];
  return merged as Omit<B, keyof O> & O;
}

const unprepared: object[] = [];

/**
 * Creates a style sheet in design units. It is scaled at first use, and again after the window's width
 * changes. Pass a function if the sheet uses `rem` or the window's size, or those values would never update.
 */
export function createStyles<T extends Sheet>(sheet: T | (() => T), base?: Sheet): T {
  const read = () => {
    const own = typeof sheet === 'function' ? sheet() : sheet;
    return base ? conversion(own, base) : own;
  };
  let width = 0;
  let current: Record<string, unknown> = {};
  const styles = {};
  for (const name of Object.keys(read())) {
    Object.defineProperty(styles, name, {
      enumerable: true,
      get: () => {
        if (width !== getWindowWidth()) {
          width = getWindowWidth();
          current = {};
        }
        current[name] ??= register(scale({ [name]: (read() as Sheet)[name] })[name]);
        return current[name];
      },
    });
  }
  unprepared.push(styles);
  return styles as T;
}

const SHEETS_AT_ONCE = 4;
/** Compiles the loaded style sheets when idle. In browsers, reading a style for the first time creates its CSS rules. */
export function prepareStyles() {
  for (const styles of unprepared.splice(-SHEETS_AT_ONCE)) Object.values(styles);
  if (unprepared.length) whenIdle(prepareStyles);
}

/**
 * The width of a cell, for a row that so many of them fill. A hair is left over: phones add widths in 32-bit floats and
 * round them to pixels, so that exact shares may not fit and the last cell would go to the next line.
 */
export const cellWidth = (columns: number): DimensionValue => `${100 / columns - 0.01}%`;

/**
 * The `maxWidth` of a control that may be told to fill its row. A hair more than the row: if the share that phones work out
 * exceeds the limit by a rounding error, they leave the control as narrow as its padding.
 */
export const MAX_WIDTH: DimensionValue = '100.01%';

/** The size of one cell in a full-width grid. */
export function calcRectSize(margin: number, columns: number, ratio = 1) {
  const width = (getWindowWidth() - margin) / columns;
  return { width, height: width * ratio };
}

type Side = '' | 'top' | 'right' | 'bottom' | 'left';

/** A solid border on the given sides; the empty string means all four. */
export function getBorderStyle(
  sides: Side | readonly Side[] = 'bottom',
  color: string = theme.border_color_base,
  width = 1,
): ViewStyle {
  const style: Record<string, unknown> = { borderStyle: 'solid', borderColor: color };
  for (const side of typeof sides === 'string' ? [sides] : sides) {
    style[side ? `border${side[0]!.toUpperCase()}${side.slice(1)}Width` : 'borderWidth'] = width;
  }
  return style;
}

/** A CSS gradient background. React Native still uses the experimental name for the property. */
export const gradient = (css: string) =>
  ({ backgroundImage: css, experimental_backgroundImage: css }) as ViewStyle;

/** Combines styles, dropping non-objects such as a condition's `false` or an empty string. */
export const multiClass = <S>(...styles: (StyleProp<S> | string | number | boolean)[]): StyleProp<S> =>
  styles.filter((style) => typeof style === 'object' && style !== null) as StyleProp<S>;
