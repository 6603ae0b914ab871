import { useEffect, useRef } from 'react';

/** Calls the newest version of a callback: an upload ends long after the render in which it began. */
export function useLatest<A extends unknown[]>(callback: (...input: A) => void) {
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });
  return (...input: A) => latest.current(...input);
}
