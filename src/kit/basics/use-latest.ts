import { useEffect, useRef } from 'react';

/** Wraps a callback so that its latest version is called, even long after the render that passed it on. */
export function useLatest<A extends unknown[]>(callback: (...input: A) => void) {
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });
  return (...input: A) => latest.current(...input);
}
