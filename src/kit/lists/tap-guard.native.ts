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

const gliding = new WeakSet<object>();

/** Notes whether the app scrolls the view, or the shopper. */
export function noteGlide(scroller: object | null, isGliding: boolean) {
  if (!scroller) return;
  if (isGliding) gliding.add(scroller);
  else gliding.delete(scroller);
}

/**
 * Props for the view around the app. On iOS, whatever scrolls during a tap makes the list around both take the tap for a
 * drag: with a few carousels that turn by themselves, one tap in ten did nothing. Only what the finger itself scrolls may.
 */
export const tapGuard = {
  onScrollShouldSetResponderCapture(claim: ScrollClaim) {
    if (!isTouched(claim.target) || gliding.has(claim.target!)) claim.stopPropagation();
    return false;
  },
};
