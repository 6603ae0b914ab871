import { useEffectEvent, useLayoutEffect } from 'react';

/** Runs the step of a key, wherever the focus is. */
export function useKeys(steps: Record<string, () => void>) {
  const press = useEffectEvent((event: KeyboardEvent) => {
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    step();
  });
  // A layout effect, since it ends while another screen covers the pictures.
  useLayoutEffect(() => {
    document.addEventListener('keydown', press);
    return () => document.removeEventListener('keydown', press);
  }, []);
}
