import { AccessibilityInfo } from 'react-native';
import type { View } from 'react-native';

export type FocusTarget = unknown;

/** On phones there is no focus to restore; screen readers handle that themselves. */
export const focusedElement = (): FocusTarget => undefined;
export const returnFocus = (_target: FocusTarget) => {};

export const moveFocusInto = (view: View | null) => {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
};

/**
 * Props that hide the content under an open dialog from screen readers. The view always has a native counterpart: one
 * that came and went would take the whole content out of the window for a moment, and a film would stop.
 */
export const coveredProps = (covered: boolean) => ({
  collapsable: false,
  accessibilityElementsHidden: covered,
  importantForAccessibility: covered ? ('no-hide-descendants' as const) : ('auto' as const),
});
