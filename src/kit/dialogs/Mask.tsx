import { use } from 'react';
import { StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Appear } from '../host/Appear';
import { LeavingContext } from '../host/Layer';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface MaskProps {
  onPress?(): void;
  clear?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Darkens the page below and keeps its touches. Keys and screen readers have other ways out. */
export function Mask({ onPress, clear, style }: MaskProps) {
  return (
    <Appear
      entrance="fade"
      leaving={use(LeavingContext)}
      onTap={() => onPress?.()}
      style={[StyleSheet.absoluteFill, !clear && styles.dark, style]}
    />
  );
}

const styles = createStyles({ dark: { backgroundColor: theme.fill_mask } });
