import { useRef, useState } from 'react';
import { View } from 'react-native';
import { Text } from '../basics/Text';
import { Scroller } from '../lists/Scroller';
import type { ScrollHandle } from '../lists/types';
import { ROW_HEIGHT_PX, rowsBeside, styles, useWheel, wheelHeight } from './wheel';
import type { WheelProps } from './wheel';

const actions = [{ name: 'increment' }, { name: 'decrement' }] as const;
const room = { paddingVertical: rowsBeside * ROW_HEIGHT_PX };
const row = { height: ROW_HEIGHT_PX, lineHeight: ROW_HEIGHT_PX };

export function Wheel(props: WheelProps) {
  const { name, options, itemStyle } = props;
  const scroller = useRef<ScrollHandle>(null);
  const { position, scrolled, step } = useWheel(props, (y, animated) =>
    scroller.current?.scrollTo({ y, animated }),
  );
  // Constant: a new offset would move the wheel there at once, and cut short its glide.
  const [start] = useState({ x: 0, y: position * ROW_HEIGHT_PX });
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={name}
      accessibilityValue={{ text: options[position]?.label ?? '' }}
      accessibilityActions={actions}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
      style={[styles.wheel, { height: wheelHeight }]}
    >
      <Scroller
        ref={scroller}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        decelerationRate="fast"
        // Android cuts an interval to whole pixels, so that a wheel with many rows would rest between two of them.
        snapToOffsets={options.map((_, index) => index * ROW_HEIGHT_PX)}
        scrollEventThrottle={16}
        contentOffset={start}
        contentContainerStyle={room}
        onScroll={({ nativeEvent }) => scrolled(nativeEvent.contentOffset.y)}
      >
        {options.map((option, index) => (
          <Text
            key={option.value}
            numberOfLines={1}
            onPress={() => step(index - position)}
            style={[styles.text, itemStyle, !!option.color && { color: option.color }, row]}
          >
            {option.label}
          </Text>
        ))}
      </Scroller>
    </View>
  );
}
