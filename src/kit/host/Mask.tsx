import { use } from 'react';
import { StyleSheet } from 'react-native';
import { theme } from '../theme';
import { Appear } from './Appear';
import { LeavingContext } from './Layer';

/** Darkens the page below and keeps its touches. Keys and screen readers have other ways out. */
export function Mask({ onPress, clear }: { onPress?(): void; clear?: boolean }) {
  return (
    <Appear
      entrance="fade"
      leaving={use(LeavingContext)}
      onTap={() => onPress?.()}
      style={[StyleSheet.absoluteFill, !clear && styles.dark]}
    />
  );
}

const styles = StyleSheet.create({ dark: { backgroundColor: theme.fill_mask } });
