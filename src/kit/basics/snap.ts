import type { ViewStyle } from 'react-native';

/** Where a scrolled line comes to rest in browsers. Phones take `snapToOffsets` and skip these. */
export const snap = {
  line: { scrollSnapType: 'x mandatory' } as ViewStyle,
  column: { scrollSnapType: 'y mandatory' } as ViewStyle,
  start: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle,
  end: { scrollSnapAlign: 'end' } as ViewStyle,
};
