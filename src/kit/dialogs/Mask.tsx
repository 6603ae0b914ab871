import { use } from 'react';
import { StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Appear } from '../host/Appear';
import { LeavingContext } from '../host/Layer';
import { isShielded } from '../host/shield';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface MaskProps {
  onPress?(): void;
  clear?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Dims the page and blocks touches. Keyboard and screen reader users close the dialog by other means. */
export function Mask({ onPress, clear, style }: MaskProps) {
  return (
    <Appear
      entrance="fade"
      leaving={use(LeavingContext)}
      onTap={() => isShielded() || onPress?.()}
      style={[StyleSheet.absoluteFill, !clear && styles.dark, style]}
    />
  );
}

const styles = createStyles({ dark: { backgroundColor: theme.fill_mask } });
