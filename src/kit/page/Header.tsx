/*
 * Connects `NavBar` to the shell's navigation, so that its left button goes back by default.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useShell } from '../shell';
import { NavBar } from './NavBar';

interface HeaderProps {
  title?: ReactNode;
  /** Replaces the back button's default action. */
  onGoBack?(): void;
  mode?: 'light' | 'dark';
  leftContent?: ReactNode;
  rightContent?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

/** The header of a screen. */
export function Header({ title, onGoBack, ...bar }: HeaderProps) {
  const { goBack } = useShell();
  // A given `onGoBack` runs instead of `goBack`, not before it, so a handler that should also
  // leave the page has to do that itself.
  return (
    <NavBar {...bar} onLeftClick={onGoBack ?? goBack}>
      {title}
    </NavBar>
  );
}
