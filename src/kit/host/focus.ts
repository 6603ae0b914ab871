import { AccessibilityInfo } from 'react-native';
import type { View } from 'react-native';

export type FocusTarget = unknown;

/** Phones have no focused element to come back to; screen readers find their place by themselves. */
export const focusedElement = (): FocusTarget => undefined;
export const returnFocus = (_target: FocusTarget) => {};

export const moveFocusInto = (view: View | null) => {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
};

/** For what lies under an open dialog. */
export const coveredProps = (covered: boolean) => ({
  accessibilityElementsHidden: covered,
  importantForAccessibility: covered ? ('no-hide-descendants' as const) : ('auto' as const),
});
