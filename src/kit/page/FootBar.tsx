import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '../controls/Button';
import type { ButtonProps } from '../controls/Button';
import { safeBottom } from '../edges';
import { createStyles } from '../styles';
import { theme } from '../theme';

/** The bar at a page's foot, above the home indicator: what it comes to on the left, the way on at the right. */
export const FootBar = ({ children }: { children: ReactNode }) => (
  <View style={styles.edge}>
    <View style={styles.bar}>{children}</View>
  </View>
);

/** The one large button at the foot of a form or list. */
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
