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
// Ignores pinch zoom and small differences (the address bar), which also shrink the viewport.
const covered = () => {
  if (!viewport || viewport.scale > 1.01) return 0;
  const height = window.innerHeight - viewport.height;
  // Safari also shifts the page up to the field, by `offsetTop`.
  return height > 120 ? Math.max(0, Math.round(height - viewport.offsetTop)) : 0;
};

/** The height that the keyboard covers. */
export const useKeyboardHeight = () => useSyncExternalStore(watch, covered, () => 0);
