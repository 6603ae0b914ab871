import { useEffect, useImperativeHandle, useRef } from 'react';
import type { Ref } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { createStyles } from '../styles';
import { theme } from '../theme';

export type PickerValue = string | number;

export interface PickerOption<V extends PickerValue = PickerValue> {
  label: string;
  value: V;
  color?: string;
}

export interface WheelHandle {
  /** Calls `scroll` with the row's offset on the next turn of the event loop, unless there is no such row. */
  selectByIndex(index: number, itemHeight: number, scroll: (offset: number) => void): void;
}

export interface WheelProps {
  /** The wheel's accessible name. */
  name: string;
  options: readonly PickerOption[];
  value: PickerValue | undefined;
  onChange(value: PickerValue): void;
  itemStyle?: StyleProp<TextStyle>;
  ref?: Ref<WheelHandle>;
}

/** Not scaled with `rem`, because the selected row is calculated from the scroll offset. */
export const ROW_HEIGHT_PX = 40;
export const rowsBeside = 2;
export const wheelHeight = ROW_HEIGHT_PX * (2 * rowsBeside + 1);

export const styles = createStyles({
  wheel: { flex: 1 },
  text: { textAlign: 'center', fontSize: theme.font_size_title, color: theme.color_text_base },
});

/** Compares values as strings, because the server sends ids both as numbers and as strings. */
export const positionOf = (options: readonly PickerOption[], value: PickerValue | undefined) =>
  Math.max(
    0,
    options.findIndex((option) => String(option.value) === String(value)),
  );

const haveSameRows = (some: readonly PickerOption[], others: readonly PickerOption[]) =>
  some === others ||
  (some.length === others.length && some.every(({ value }, index) => value === others[index]?.value));

const SCROLL_END_MS = 80;
/**
 * After this long without a scroll event, an animated scroll counts as interrupted. Long, because slow phones stall.
 */
const GLIDE_STOPPED_MS = 1000;

/**
 * The logic shared by the web and native wheels. The middle row becomes the value as soon as it stays there,
 * before the momentum has fully ended, so that a quick tap on "确定" gets the visible value.
 */
export function useWheel(
  { options, value, onChange, ref }: WheelProps,
  scrollTo: (offset: number, animated: boolean) => void,
) {
  const position = positionOf(options, value);
  const seen = useRef(position);
  const isGliding = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef({ options, position, onChange, scrollTo });
  const drawn = useRef<{ options: readonly PickerOption[]; position: number }>(undefined);

  useEffect(() => {
    latest.current = { options, position, onChange, scrollTo };
  });
  useEffect(() => {
    const before = drawn.current;
    drawn.current = { options, position };
    const sameRows = before && haveSameRows(before.options, options);
    // A scrolling wheel is repositioned only when its value or options change.
    if (sameRows && (before.position === position || seen.current === position)) return;
    clearTimeout(timer.current);
    seen.current = position;
    isGliding.current = Boolean(sameRows);
    latest.current.scrollTo(position * ROW_HEIGHT_PX, Boolean(sameRows));
  }, [options, position]);
  useEffect(() => () => clearTimeout(timer.current), []);
  useImperativeHandle(ref, () => ({
    selectByIndex(index, itemHeight, scroll) {
      if (options[index] && itemHeight) setTimeout(() => scroll(index * itemHeight), 0);
    },
  }));

  const choose = (index: number) => {
    const { options, position, onChange } = latest.current;
    const option = options[index];
    if (option && index !== position) onChange(option.value);
  };
  return {
    position,
    scrolled(offset: number) {
      const index = Math.min(
        latest.current.options.length - 1,
        Math.max(0, Math.round(offset / ROW_HEIGHT_PX)),
      );
      if (index === latest.current.position) isGliding.current = false;
      if (index === seen.current) return;
      seen.current = index;
      clearTimeout(timer.current);
      timer.current = setTimeout(() => choose(index), isGliding.current ? GLIDE_STOPPED_MS : SCROLL_END_MS);
    },
    /** Moves by a number of rows, for taps, keys and screen readers. */
    step(rows: number) {
      const last = latest.current.options.length - 1;
      const index = Math.min(last, Math.max(0, latest.current.position + rows));
      // Scrolls even if the row is already the value: the wheel may just have been scrolled away from it.
      clearTimeout(timer.current);
      seen.current = index;
      isGliding.current = true;
      latest.current.scrollTo(index * ROW_HEIGHT_PX, true);
      choose(index);
    },
  };
}
