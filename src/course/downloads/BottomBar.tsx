import type { ReactNode } from 'react';
import { View } from 'react-native';
import { FootBar, createStyles } from '../../kit';

/** Under a list of lessons to tick. */
export const BottomBar = ({ left, children }: { left?: ReactNode; children: ReactNode }) => (
  <FootBar>
    <View style={styles.left}>{left}</View>
    {children}
  </FootBar>
);

/** Ticks all of `ids`, or takes them out where all were ticked. */
export const toggled = (selection: readonly number[], ids: readonly number[]) =>
  hasAll(selection, ids) ? selection.filter((id) => !ids.includes(id)) : [...new Set([...selection, ...ids])];

export const hasAll = (selection: readonly number[], ids: readonly number[]) =>
  ids.length > 0 && ids.every((id) => selection.includes(id));

const styles = createStyles({
  left: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
});
