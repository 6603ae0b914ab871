import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { coveredProps } from '../../kit';

export interface FreezeProps {
  frozen: boolean;
  children: ReactNode;
}

/**
 * On phones a hidden screen goes on, out of sight: React would suspend it with `display: none`, below which iOS deletes
 * the native views, with their film, typed text or scroll position. What has to pause checks `useIsFocused`.
 */
export const Freeze = ({ frozen, children }: FreezeProps) => (
  <View style={[StyleSheet.absoluteFill, frozen && styles.hidden]} {...coveredProps(frozen)}>
    {children}
  </View>
);

const styles = StyleSheet.create({ hidden: { opacity: 0 } });
