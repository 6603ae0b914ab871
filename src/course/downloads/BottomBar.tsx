import type { ReactNode } from 'react';
import { View } from 'react-native';
import { FootBar, createStyles } from '../../kit';

/** The bar under a list of selectable lessons. */
export const BottomBar = ({ left, children }: { left?: ReactNode; children: ReactNode }) => (
  <FootBar>
    <View style={styles.left}>{left}</View>
    {children}
  </FootBar>
);

/** Selects all of `ids`, or deselects them if all were selected. */
export const toggled = (selection: readonly number[], ids: readonly number[]) =>
  hasAll(selection, ids) ? selection.filter((id) => !ids.includes(id)) : [...new Set([...selection, ...ids])];

export const hasAll = (selection: readonly number[], ids: readonly number[]) =>
  ids.length > 0 && ids.every((id) => selection.includes(id));

const styles = createStyles({
  left: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
});
