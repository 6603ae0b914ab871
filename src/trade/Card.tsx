import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { createStyles, theme } from '../kit';

/** A white card on the grey background of the cart, checkout and payment pages. */
export const Card = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.card, style]}>{children}</View>
);

const styles = createStyles({
  card: {
    marginTop: 10,
    marginHorizontal: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
    overflow: 'hidden',
  },
});
