import { isValidElement } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { plainText } from '../basics/plain-text';
import { Pressable } from '../basics/Pressable';
import { createStyles } from '../styles';
import { Svg } from '../icons/Svg';
import { Text } from '../basics/Text';
import { theme } from '../theme';

interface NavLineProps {
  children?: ReactNode;
  /** At the right end. */
  extra?: ReactNode;
  arrow?: boolean;
  /** The last of its group has no line below. */
  last?: boolean;
  hideBorder?: boolean;
  onClick?(): void;
  /** For assistive tech, where the row's own words don't tell what it does. */
  name?: string;
  style?: StyleProp<ViewStyle>;
  navLineStyle?: StyleProp<ViewStyle>;
  navLineLeftStyle?: StyleProp<ViewStyle>;
  navLineRightStyle?: StyleProp<ViewStyle>;
}

const isPart = (content: ReactNode) => isValidElement(content) || Array.isArray(content);

/** A row of a settings-like list. */
export function NavLine({
  children,
  extra,
  arrow = true,
  last,
  hideBorder,
  onClick,
  name = [plainText(children), plainText(extra)].filter(Boolean).join('，'),
  style,
  navLineStyle,
  navLineLeftStyle,
  navLineRightStyle,
}: NavLineProps) {
  const row = (
    <View style={[styles.row, (last || hideBorder) && styles.bare, navLineStyle]}>
      <View style={[styles.left, navLineLeftStyle]}>
        {isPart(children) ? children : <Text style={styles.label}>{children}</Text>}
      </View>
      <View style={[styles.right, navLineRightStyle]}>
        {isPart(extra) ? extra : <Text style={styles.extra}>{extra}</Text>}
      </View>
      {arrow && <Svg type="arrowright" size={10} color={theme.color_text_base} style={styles.arrow} />}
    </View>
  );
  if (!onClick) return <View style={[styles.line, style]}>{row}</View>;
  return (
    <Pressable role="button" name={name} onPress={onClick} feedback="none" tight style={[styles.line, style]}>
      {row}
    </Pressable>
  );
}

const styles = createStyles({
  line: { paddingHorizontal: 12, backgroundColor: theme.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 13,
    borderBottomWidth: 1,
    borderStyle: 'solid',
    borderColor: theme.color_border,
  },
  bare: { borderBottomWidth: 0 },
  left: { flexGrow: 64, flexShrink: 1, flexBasis: 0 },
  right: { flexGrow: 36, flexShrink: 1, flexBasis: 0, alignItems: 'flex-end' },
  label: { fontSize: theme.font_size_heading },
  extra: { fontSize: 14, color: theme.gray, textAlign: 'right' },
  arrow: { marginLeft: 6 },
});
