/*
 * Lays out a page's top bar in three columns: a pressable left part, a centred title and optional
 * content on the right. `mode` picks the colours of the background, the title and the left icon,
 * and the caller's styles are merged over them.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { topBar } from '../edges';
import { Svg } from '../icons/Svg';
import type { IconName } from '../icons/table';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface NavBarProps {
  /** The title. */
  children?: ReactNode;
  mode?: 'light' | 'dark';
  /** The left icon, used when there is no `leftContent`. */
  iconName?: IconName;
  /**
   * Drawn inside the left button, so a press on it calls `onLeftClick` too.
   */
  leftContent?: ReactNode;
  rightContent?: ReactNode;
  onLeftClick?(): void;
  /** The left button's accessible name. */
  leftName?: string;
  /**
   * Applied after `style`, so a bottom border width given there has no effect.
   */
  borderBottomWidth?: number;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/**
 * Spread onto the title only when there is one, so that screen readers don't meet an empty
 * heading.
 */
const pageTitle = { role: 'heading', 'aria-level': 1 } as const;

/**
 * `icon` colours only the bar's own icon; `leftContent` and `rightContent` bring their own
 * colours.
 */
const looks = {
  light: {
    background: theme.header_bg_color,
    text: theme.color_text_base,
    icon: theme.brand_primary,
  },
  dark: { background: theme.brand_primary, text: theme.white, icon: theme.white },
};

export function NavBar({
  children,
  mode = 'light',
  iconName = 'back',
  leftContent,
  rightContent,
  onLeftClick,
  leftName = '返回',
  borderBottomWidth = 0,
  style,
  titleStyle,
}: NavBarProps) {
  const look = looks[mode];
  return (
    <View style={[styles.bar, topBar, { backgroundColor: look.background }, style, { borderBottomWidth }]}>
      <Pressable role="button" name={leftName} onPress={onLeftClick} style={styles.left}>
        {leftContent ?? <Svg type={iconName} color={look.icon} />}
      </Pressable>
      <View style={styles.middle}>
        <Text
          {...(children ? pageTitle : undefined)}
          numberOfLines={1}
          style={[styles.title, { color: look.text }, titleStyle]}
        >
          {children}
        </Text>
      </View>
      <View style={[styles.right, Boolean(rightContent) && styles.filled]}>{rightContent}</View>
    </View>
  );
}

/**
 * Both sides have the same `flex`, and the right one is rendered even when empty, which keeps the
 * title near the middle. The left part stretches to the bar's full height, so that all of it can
 * be pressed.
 */
const styles = createStyles({
  bar: { flexDirection: 'row', alignItems: 'center', borderBottomColor: theme.border_color_base },
  left: { flex: 2, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', paddingLeft: 12 },
  middle: { flex: 6, alignItems: 'center' },
  right: { flex: 2, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  filled: { paddingRight: 12 },
  title: { fontSize: theme.header_title_size, fontWeight: '500', textAlign: 'center' },
});
