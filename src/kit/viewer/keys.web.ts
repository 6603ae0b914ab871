import { useEffect, useEffectEvent } from 'react';

/** Runs the step of a key, wherever the focus is. */
export function useKeys(steps: Record<string, () => void>) {
  const press = useEffectEvent((event: KeyboardEvent) => {
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    step();
  });
  useEffect(() => {
    document.addEventListener('keydown', press);
    return () => document.removeEventListener('keydown', press);
  }, []);
}
