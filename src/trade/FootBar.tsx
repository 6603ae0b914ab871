import type { ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles, safeBottom, theme } from '../kit';

/** The bar at a page's foot: what it comes to on the left, the way on at the right. */
export const FootBar = ({ children }: { children: ReactNode }) => (
  <View style={styles.edge}>
    <View style={styles.bar}>{children}</View>
  </View>
);

const styles = createStyles({
  edge: {
    paddingBottom: safeBottom,
    borderTopWidth: 1,
    borderTopColor: theme.color_border,
    backgroundColor: theme.white,
  },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 56,
    paddingHorizontal: theme.space_lg,
  },
});
