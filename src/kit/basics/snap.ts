import type { ViewStyle } from 'react-native';

/** CSS scroll snapping for browsers. Phones use `snapToOffsets` and ignore these. */
export const snap = {
  line: { scrollSnapType: 'x mandatory' } as ViewStyle,
  column: { scrollSnapType: 'y mandatory' } as ViewStyle,
  start: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle,
  end: { scrollSnapAlign: 'end' } as ViewStyle,
};
