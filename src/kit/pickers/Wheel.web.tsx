import { useRef } from 'react';
import type { ComponentType, KeyboardEvent, UIEvent } from 'react';
import { View as NativeView } from 'react-native';
import { Text } from '../basics/Text';
import { ROW_HEIGHT_PX, rowsBeside, styles, useWheel, wheelHeight } from './wheel';
import type { WheelProps } from './wheel';

// On the web, View takes DOM props that React Native's types don't list.
const View = NativeView as unknown as ComponentType<Record<string, unknown>>;

const scroller = {
  height: wheelHeight,
  overflowY: 'scroll',
  scrollSnapType: 'y mandatory',
  overscrollBehavior: 'contain',
  scrollbarWidth: 'none',
  touchAction: 'pan-y',
  cursor: 'grab',
};
const row = { height: ROW_HEIGHT_PX, lineHeight: `${ROW_HEIGHT_PX}px`, scrollSnapAlign: 'center' } as object;
const edge = { height: rowsBeside * ROW_HEIGHT_PX, flexShrink: 0 };

const steps: Record<string, number> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -5,
  PageDown: 5,
  Home: -Infinity,
  End: Infinity,
};

/** Uses the browser's scroll snapping: native momentum, and no re-render while it scrolls. */
export function Wheel(props: WheelProps) {
  const { name, options, itemStyle } = props;
  const node = useRef<HTMLDivElement>(null);
  const { position, scrolled, step } = useWheel(props, (top, animated) =>
    node.current?.scrollTo({ top, behavior: animated ? 'smooth' : 'instant' }),
  );
  const key = (event: KeyboardEvent) => {
    const rows = steps[event.key];
    if (rows === undefined) return;
    event.preventDefault();
    step(rows);
  };
  return (
    <View
      ref={node}
      role="spinbutton"
      tabIndex={0}
      aria-label={name}
      aria-valuemin={0}
      aria-valuemax={Math.max(0, options.length - 1)}
      aria-valuenow={position}
      aria-valuetext={options[position]?.label ?? ''}
      onKeyDown={key}
      onScroll={({ currentTarget }: UIEvent) => scrolled(currentTarget.scrollTop)}
      style={[styles.wheel, scroller]}
    >
      <View style={edge} />
      {options.map((option, index) => (
        <Text
          key={option.value}
          aria-hidden
          numberOfLines={1}
          onPress={() => step(index - position)}
          style={[styles.text, itemStyle, !!option.color && { color: option.color }, row]}
        >
          {option.label}
        </Text>
      ))}
      <View style={edge} />
    </View>
  );
}
