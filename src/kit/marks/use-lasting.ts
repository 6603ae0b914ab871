import { useEffect, useState } from 'react';

/** True once a condition has lasted `delayMs`, so that a spinner doesn't flash for a quick request. */
export function useLasting(isGoingOn: boolean, delayMs = 300): boolean {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!isGoingOn) return undefined;
    const timer = setTimeout(() => setLong(true), delayMs);
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [isGoingOn, delayMs]);
  return isLong;
}
