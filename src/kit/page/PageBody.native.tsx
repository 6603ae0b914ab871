import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { coveredProps } from '../host/focus';
import { createStyles } from '../styles';
import { theme } from '../theme';

export interface PageBodyProps {
  /** Shown in place of the content, which keeps its state. */
  cover: ReactNode;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The part of a screen below its header. The cover lies over the content: below `display: none` iOS would delete the
 * native views, and a live room would stay black.
 */
export const PageBody = ({ cover, style, children }: PageBodyProps) => (
  <View style={styles.body}>
    <View style={[styles.body, style]} {...coveredProps(!!cover)}>
      {children}
    </View>
    {cover ? <View style={[StyleSheet.absoluteFill, styles.cover]}>{cover}</View> : null}
  </View>
);

const styles = createStyles({
  body: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minHeight: 0 },
  cover: { backgroundColor: theme.fill_body },
});
