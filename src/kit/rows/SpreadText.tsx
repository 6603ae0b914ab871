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
  /** A higher text folds to this height. */
  maxSpreadHeight?: number;
  spreadLines?: number;
}

/** A text that folds to a few lines when it is long. */
export function SpreadText({ children, style, maxSpreadHeight, spreadLines = 4 }: SpreadTextProps) {
  const [isLong, setLong] = useState(false);
  const [isSpread, setSpread] = useState(false);
  // Another short text in the same place is measured anew.
  const [measured, setMeasured] = useState(children);
  if (typeof children === 'string' && children !== measured) {
    setMeasured(children);
    setLong(false);
    setSpread(false);
  }
  const folded = isLong && !isSpread;
  return (
    <View>
      {/* The box is closed before the text is measured, so that a long one doesn't jump shut. */}
      <View style={[styles.box, !isSpread && { maxHeight: rem(maxSpreadHeight ?? 82) + 1 }]}>
        <Text
          numberOfLines={folded ? spreadLines : undefined}
          style={[styles.text, style]}
          onLayout={({ nativeEvent: { layout } }) => {
            // Scaled lines don't end at whole points.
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
