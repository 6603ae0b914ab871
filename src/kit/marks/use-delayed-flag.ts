import { useEffect, useState } from 'react';

/** True once a condition has lasted `delayMs`, so that a spinner doesn't flash for a quick request. */
export function useDelayedFlag(flag: boolean, delayMs = 300): boolean {
  const [hasLasted, setHasLasted] = useState(false);
  useEffect(() => {
    if (!flag) return undefined;
    const timer = setTimeout(() => setHasLasted(true), delayMs);
    return () => {
      clearTimeout(timer);
      setHasLasted(false);
    };
  }, [flag, delayMs]);
  return hasLasted;
}
