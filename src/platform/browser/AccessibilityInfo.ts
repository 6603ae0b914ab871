/** The part that our code uses in a browser. react-native-web's own would be a large share of the first load. */
export const AccessibilityInfo = {
  isReduceMotionEnabled: async () =>
    typeof matchMedia !== 'function' || matchMedia('(prefers-reduced-motion: reduce)').matches,
};
