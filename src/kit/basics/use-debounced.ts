import { useRef } from 'react';
import { useLatest } from './use-latest';

const DEBOUNCE_MS = 300;

/** Debounces taps: calls once, after the last of them. A pending call still runs after an unmount. */
export function useDebounced(call: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useLatest(call);
  return () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => latest(), DEBOUNCE_MS);
  };
}
