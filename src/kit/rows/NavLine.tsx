import { isValidElement } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { plainText } from '../basics/plain-text';
import { Pressable } from '../basics/Pressable';
import type { Link } from '../basics/pressable-props';
import { Text } from '../basics/Text';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { theme } from '../theme';

export interface NavLineProps {
  children?: ReactNode;
  /** Rendered at the right end. */
  extra?: ReactNode;
  arrow?: boolean;
  /** The last row of a group has no bottom border. */
  last?: boolean;
  hideBorder?: boolean;
  disabled?: boolean;
  /** For a row that only navigates. */
  link?: Link;
  onClick?(): void;
  /** The accessible name, if the row's text doesn't say what it does. */
  name?: string;
  style?: StyleProp<ViewStyle>;
  navLineStyle?: StyleProp<ViewStyle>;
  navLineLeftStyle?: StyleProp<ViewStyle>;
  navLineRightStyle?: StyleProp<ViewStyle>;
}

const words = (content: ReactNode, style: StyleProp<TextStyle>) =>
  isValidElement(content) || Array.isArray(content) ? content : <Text style={style}>{content}</Text>;

/** A row of a settings-like list. */
export function NavLine({
  children,
  extra,
  arrow = true,
  last,
  hideBorder,
  disabled,
  link,
  onClick,
  name = [plainText(children), plainText(extra)].filter(Boolean).join('，'),
  style,
  navLineStyle,
  navLineLeftStyle,
  navLineRightStyle,
}: NavLineProps) {
  const row = (
    <View style={[styles.row, (last || hideBorder) && styles.bare, navLineStyle]}>
      <View style={[styles.left, navLineLeftStyle]}>{words(children, styles.label)}</View>
      <View style={[styles.right, navLineRightStyle]}>{words(extra, styles.extra)}</View>
      {arrow && <Svg type="arrowright" size={16} color={theme.gray} />}
    </View>
  );
  const looks = [styles.line, disabled && styles.off, style];
  if (!onClick && !link) return <View style={looks}>{row}</View>;
  return (
    <Pressable
      role={link ? 'link' : 'button'}
      link={link}
      name={name}
      disabled={disabled}
      onPress={onClick}
      feedback="shade"
      tight
      style={looks}
    >
      {row}
    </Pressable>
  );
}

const styles = createStyles({
  line: { paddingHorizontal: theme.space_md, backgroundColor: theme.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_xs,
    minHeight: theme.list_item_height,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: theme.border_color_base,
  },
  bare: { borderBottomWidth: 0 },
  off: { opacity: 0.4 },
  left: { flexGrow: 64, flexShrink: 1, flexBasis: 0 },
  right: { flexGrow: 36, flexShrink: 1, flexBasis: 0, alignItems: 'flex-end' },
  label: { fontSize: theme.list_item_font_size_content },
  extra: { fontSize: theme.font_size_base, color: theme.gray, textAlign: 'right' },
});
