import { useSyncExternalStore } from 'react';

const viewport = globalThis.visualViewport;

const watch = (changed: () => void) => {
  viewport?.addEventListener('resize', changed);
  viewport?.addEventListener('scroll', changed);
  return () => {
    viewport?.removeEventListener('resize', changed);
    viewport?.removeEventListener('scroll', changed);
  };
};
// A smaller difference is the address bar; pinch zoom shrinks the viewport too.
const covered = () => {
  if (!viewport || viewport.scale > 1.01) return 0;
  const height = window.innerHeight - viewport.height;
  // Safari also moves the page up to the field.
  return height > 120 ? Math.max(0, Math.round(height - viewport.offsetTop)) : 0;
};

/** How much of the window's lower edge the keyboard covers. */
export const useKeyboardHeight = () => useSyncExternalStore(watch, covered, () => 0);
