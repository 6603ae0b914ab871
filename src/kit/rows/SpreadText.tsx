import { useState } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';

interface SpreadTextProps {
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
  /** A taller text is collapsed to this height. */
  maxSpreadHeight?: number;
  spreadLines?: number;
}

/** A text that collapses to a few lines when it is long. */
export function SpreadText({ children, style, maxSpreadHeight, spreadLines = 4 }: SpreadTextProps) {
  const [isLong, setLong] = useState(false);
  const [isSpread, setSpread] = useState(false);
  // Resets the state when the text changes, so that it is measured again.
  const [measured, setMeasured] = useState(children);
  if (typeof children === 'string' && children !== measured) {
    setMeasured(children);
    setLong(false);
    setSpread(false);
  }
  const folded = isLong && !isSpread;
  return (
    <View>
      {/* The height is limited before the text is measured, so that a long text doesn't flash expanded. */}
      <View style={[styles.box, !isSpread && { maxHeight: rem(maxSpreadHeight ?? 82) + 1 }]}>
        <Text
          numberOfLines={folded ? spreadLines : undefined}
          style={[styles.text, style]}
          onLayout={({ nativeEvent: { layout } }) => {
            // The extra point allows for fractional heights after scaling.
            if (layout.height > rem(maxSpreadHeight ?? 80) + 1) setLong(true);
          }}
        >
          {children}
        </Text>
      </View>
      {isLong && (
        <Pressable
          role="button"
          name={isSpread ? '收起' : '展开'}
          expanded={isSpread}
          onPress={() => setSpread(!isSpread)}
          style={styles.toggle}
        >
          <Text style={styles.toggleText}>{isSpread ? '收起' : '展开'}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = createStyles({
  box: { overflow: 'hidden' },
  text: { flexShrink: 0, fontSize: theme.font_size_base, lineHeight: 20, color: theme.order_text_base },
  toggle: { marginTop: 5, alignSelf: 'flex-start' },
  toggleText: { fontSize: theme.font_size_caption, color: theme.color_primary },
});
