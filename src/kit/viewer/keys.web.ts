import { useEffectEvent, useLayoutEffect } from 'react';

/** Calls the handler for a key, wherever the focus is. */
export function useKeys(steps: Record<string, () => void>) {
  const press = useEffectEvent((event: KeyboardEvent) => {
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    step();
  });
  // A layout effect, so that the listener is removed while another screen covers the viewer.
  useLayoutEffect(() => {
    document.addEventListener('keydown', press);
    return () => document.removeEventListener('keydown', press);
  }, []);
}
