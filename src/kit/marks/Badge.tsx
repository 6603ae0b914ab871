import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface BadgeProps {
  text?: string | number;
  /** A greater number is shown as this number with a plus, such as "99+". */
  overflowCount?: number;
  /** Shows a dot instead of a text. */
  dot?: boolean;
  /** `circle` has a white ring around it. */
  type?: 'circle';
  /** Shifts a text of three or more characters to the right, so that it doesn't cover the content. */
  autoPosition?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** The content that carries the badge; without it the badge stands alone. */
  children?: ReactNode;
}

export const badgeText = (text: string | number | undefined, overflowCount: number) =>
  Number(text) > overflowCount ? `${overflowCount}+` : String(text ?? '');

export function Badge({
  text,
  overflowCount = 99,
  dot,
  type,
  autoPosition,
  style,
  textStyle,
  children,
}: BadgeProps) {
  const shown = badgeText(text, overflowCount);
  const marked = children !== undefined && children !== null;
  const mark = dot ? (
    <View style={[styles.dot, marked && styles.dotCorner, style]} />
  ) : shown && shown !== '0' ? (
    <View
      style={[
        styles.mark,
        type === 'circle' && styles.ringed,
        marked && styles.corner,
        autoPosition && String(text).length >= 3 && styles.shifted,
        style,
      ]}
    >
      <Text style={[styles.text, textStyle]}>{shown}</Text>
    </View>
  ) : null;
  if (!marked) return mark;
  return (
    <View style={styles.wrap}>
      <View>
        {children}
        {mark}
      </View>
    </View>
  );
}

const styles = createStyles({
  // In a row, because phones take the corner's `left` of all the room that a column has.
  wrap: { flexDirection: 'row', alignSelf: 'flex-start' },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: theme.brand_primary },
  dotCorner: { position: 'absolute', top: -3, right: -3 },
  mark: {
    minWidth: 16,
    height: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.brand_primary,
  },
  corner: { position: 'absolute', top: -6, left: '100%', marginLeft: -10 },
  ringed: { height: 18, minWidth: 18, borderRadius: 9, borderWidth: 1, borderColor: theme.white },
  shifted: { marginLeft: -6 },
  text: { color: theme.white, fontSize: theme.font_size_icontext, lineHeight: 14, fontWeight: '500' },
});
