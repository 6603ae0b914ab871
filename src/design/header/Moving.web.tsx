/*
 * Switches between two sets of styles and leaves the movement between them to a CSS transition, so
 * no animation state is kept here.
 */
import { StyleSheet, View } from 'react-native';
import { FOLD_DURATION_MS, type MovingProps } from './moving-props';

/** Animates a part of the header when the header folds. */
export const Moving = ({ moved, up, insetLeft = 0, insetRight = 0, fades, style, children }: MovingProps) => (
  <View
    style={[
      style,
      styles.gliding as object,
      moved && {
        transform: `translateY(${-up}px)`,
        paddingLeft: insetLeft,
        paddingRight: insetRight,
        opacity: fades ? 0 : 1,
      },
    ]}
  >
    {children}
  </View>
);

/**
 * Must name each property that `moved` changes; one left out would jump.
 */
const styles = StyleSheet.create({
  gliding: {
    transitionProperty: 'transform, padding, opacity',
    transitionDuration: `${FOLD_DURATION_MS}ms`,
  } as object,
});
