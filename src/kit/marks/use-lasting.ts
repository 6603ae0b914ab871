import { useEffect, useState } from 'react';

/** Whether something has gone on for so long that the shopper should see it. What is over at once never shows. */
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
