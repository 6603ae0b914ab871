import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '../controls/Button';
import type { ButtonProps } from '../controls/Button';
import { safeBottom } from '../edges';
import { createStyles } from '../styles';
import { theme } from '../theme';

/**
 * The bar at the bottom of a page, above the home indicator: usually a total on the left and a button on the right.
 */
export const FootBar = ({ children }: { children: ReactNode }) => (
  <View style={styles.edge}>
    <View style={styles.bar}>{children}</View>
  </View>
);

/** The single large button at the bottom of a form or list. */
export const BottomButton = (props: ButtonProps) => (
  <FootBar>
    <Button type="primary" size="large" {...props} style={styles.button} />
  </FootBar>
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
    gap: theme.space_sm,
    minHeight: 56,
    paddingHorizontal: theme.space_md,
  },
  button: { flex: 1, alignSelf: 'center' },
});
