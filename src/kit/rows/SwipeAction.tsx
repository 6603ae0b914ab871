import { useRef, useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { snap } from '../basics/snap';
import { Text } from '../basics/Text';
import { Scroller } from '../lists/Scroller';
import type { ScrollHandle } from '../lists/types';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface SwipeButton {
  text: string;
  onPress?(): void;
  style?: StyleProp<ViewStyle & TextStyle>;
}

interface SwipeActionProps {
  right?: readonly SwipeButton[];
  /** Closes the row after a press. */
  autoClose?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * A row that is swiped aside to reveal buttons. It is a horizontal scroll view, with the buttons after the content.
 */
export function SwipeAction({ right, autoClose, disabled, style, children }: SwipeActionProps) {
  const scroller = useRef<ScrollHandle>(null);
  const [width, setWidth] = useState<number>();
  const [reach, setReach] = useState(0);
  if (disabled || !right?.length) return <View style={style}>{children}</View>;
  return (
    <Scroller
      ref={scroller}
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      // Keeps the last width, because a covered screen measures 0.
      onLayout={({ nativeEvent: { layout } }) => setWidth((known) => layout.width || known)}
      snapToOffsets={[0, reach]}
      decelerationRate="fast"
      // Snap only once the width is known, or WebKit would snap to the buttons and stay there.
      style={[width !== undefined && snap.line, style]}
      // Phones keep the share of a text that was first laid out without an edge, as wide as it is.
      contentContainerStyle={width === undefined && styles.unmeasured}
    >
      {/* Browsers report whole pixels: without an extra one a hairline of the buttons would show. */}
      <View style={[styles.row, snap.start, { width: width ? width + 1 : '100%' }]}>{children}</View>
      <View style={[styles.buttons, snap.end]} onLayout={(event) => setReach(event.nativeEvent.layout.width)}>
        {right.map(({ text, onPress, style: own }) => {
          const { color = theme.white, fontSize, ...box } = StyleSheet.flatten(own) ?? {};
          return (
            <Pressable
              key={text}
              role="button"
              name={text}
              tight
              onPress={() => {
                if (autoClose) scroller.current?.scrollTo({ x: 0, animated: true });
                onPress?.();
              }}
              style={[styles.button, box]}
            >
              <Text style={[{ color }, fontSize !== undefined && { fontSize }]}>{text}</Text>
            </Pressable>
          );
        })}
      </View>
    </Scroller>
  );
}

const styles = createStyles({
  unmeasured: { width: '100%' },
  row: { flexShrink: 0 },
  buttons: { flexDirection: 'row' },
  button: {
    minWidth: 72,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.brand_primary,
  },
});
