import { AccessibilityInfo } from 'react-native';
import type { View } from 'react-native';

export type FocusTarget = unknown;

/** On phones there is no focus to restore; screen readers handle that themselves. */
export const focusedElement = (): FocusTarget => undefined;
export const returnFocus = (_target: FocusTarget) => {};

export const moveFocusInto = (view: View | null) => {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
};

/** Props that hide the content under an open dialog from screen readers. */
export const coveredProps = (covered: boolean) => ({
  accessibilityElementsHidden: covered,
  importantForAccessibility: covered ? ('no-hide-descendants' as const) : ('auto' as const),
});
