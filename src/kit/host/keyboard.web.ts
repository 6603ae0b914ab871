import { useSyncExternalStore } from 'react';

const viewport = globalThis.visualViewport;

const watch = (changed: () => void) => {
  viewport?.addEventListener('resize', changed);
  return () => viewport?.removeEventListener('resize', changed);
};
// Anything lower is the address bar, and a zoomed page isn't a keyboard.
const covered = () => {
  if (!viewport || viewport.scale > 1.01) return 0;
  const height = Math.round(window.innerHeight - viewport.height);
  return height > 120 ? height : 0;
};

/** How much of the window's lower edge the keyboard covers. */
export const useKeyboardHeight = () => useSyncExternalStore(watch, covered, () => 0);
