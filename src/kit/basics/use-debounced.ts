import { useRef } from 'react';
import { useLatest } from '../upload/latest';

const DEBOUNCE_MS = 300;

/** Makes a burst of taps one call, after the last of them. Leaving the page at once doesn't lose it. */
export function useDebounced(call: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useLatest(call);
  return () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => latest(), DEBOUNCE_MS);
  };
}
