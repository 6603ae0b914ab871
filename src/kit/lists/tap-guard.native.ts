import type { ScrollView } from 'react-native';

interface ScrollClaim {
  target: Partial<Pick<ScrollView, 'getScrollResponder'>> | null;
  stopPropagation(): void;
}

/** React Native's own note of whether a finger is on the scroll view. */
function isTouched(scroller: ScrollClaim['target']) {
  const responder = scroller?.getScrollResponder?.() as { _isTouching?: boolean } | undefined;
  const { _isTouching: touched = true } = responder ?? {};
  return touched;
}

/**
 * Props for the view around the app. On iOS, whatever scrolls during a tap makes the list around both take the tap for a
 * drag: with a few carousels that turn by themselves, one tap in ten did nothing. Only what is under the finger may.
 */
export const tapGuard = {
  onScrollShouldSetResponderCapture(claim: ScrollClaim) {
    if (!isTouched(claim.target)) claim.stopPropagation();
    return false;
  },
};
