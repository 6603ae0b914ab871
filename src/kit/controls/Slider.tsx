import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';
import { useSliderInput } from './use-slider-input';

const STRIDES = 20;

interface SliderProps {
  name: string;
  /** The thumb's position when not dragged. It returns there unless the parent updates `value`. */
  value: number;
  min?: number;
  max?: number;
  step?: number;
  /** Formats a value for screen readers. */
  valueText?(value: number): string;
  /** Called with each new value, also during a drag. */
  onChange?(value: number): void;
  /** Called when a drag ends or a key has changed the value. */
  onSlidingComplete?(value: number): void;
  disabled?: boolean;
  /** The colour of the track's filled part. */
  color?: string;
  trackColor?: string;
  thumbSize?: number;
  style?: StyleProp<ViewStyle>;
}

export function Slider({
  name,
  value,
  min = 0,
  max: givenMax = 100,
  step = 1,
  valueText,
  onChange,
  onSlidingComplete,
  disabled = false,
  color = theme.brand_primary,
  trackColor = theme.fill_disabled,
  thumbSize = 22,
  style,
}: SliderProps) {
  // A player's duration is NaN until its media has loaded.
  const max = Number.isFinite(givenMax) ? Math.max(givenMax, min) : min;
  const clamp = (raw: number) => Math.min(Math.max(raw || 0, min), max);
  const snap = (raw: number) =>
    raw >= max ? max : clamp(Number((min + Math.round((raw - min) / step) * step).toFixed(8)));

  const [dragged, setDragged] = useState<number>();
  /** A ref, because several events can arrive between two renders. */
  const held = useRef<{ from: number; at: number }>(null);
  const shown = clamp(dragged ?? value);
  const size = rem(thumbSize);

  const finish = (place: 'from' | 'at') => {
    if (!held.current) return;
    const last = held.current[place];
    if (last !== held.current.at) onChange?.(last);
    held.current = null;
    setDragged(undefined);
    onSlidingComplete?.(last);
  };
  const { style: inputStyle, ...input } = useSliderInput({
    name,
    min,
    max,
    value: shown,
    text: valueText?.(shown),
    disabled,
    drag(x, width) {
      const at = snap(min + ((x - size / 2) / Math.max(width - size, 1)) * (max - min));
      if (at === held.current?.at) return;
      held.current = { from: held.current?.from ?? shown, at };
      setDragged(at);
      onChange?.(at);
    },
    release: () => finish('at'),
    cancel: () => finish('from'),
    move(count, unit) {
      const next = snap(shown + count * (unit === 'step' ? step : Math.max((max - min) / STRIDES, step)));
      if (next === shown) return;
      onChange?.(next);
      onSlidingComplete?.(next);
    },
  });

  const share = `${((shown - min) / (max - min || 1)) * 100}%` as const;
  const thumb = { width: size, height: size, borderRadius: size / 2, marginLeft: -size / 2 };
  return (
    <View {...input} style={[styles.slider, disabled && styles.disabled, inputStyle, style]}>
      <View style={[styles.rail, { marginHorizontal: size / 2 }]}>
        <View style={[styles.track, { width: '100%', backgroundColor: trackColor }]} />
        <View style={[styles.track, { width: share, backgroundColor: color }]} />
        <View style={[styles.thumb, thumb, { left: share, backgroundColor: theme.white }]} />
      </View>
    </View>
  );
}

const styles = createStyles({
  slider: { height: 44, alignSelf: 'stretch' },
  disabled: { opacity: 0.4 },
  // The rail ignores touches, so that their position is relative to the slider and not to a child.
  rail: { flex: 1, justifyContent: 'center', pointerEvents: 'none' },
  track: { position: 'absolute', height: 3, borderRadius: 2 },
  thumb: { boxShadow: '0 1px 4px rgba(0, 0, 0, 0.35)' },
});
