import { startTransition, useEffect, useState } from 'react';

/**
 * How many of a page's further slices may be drawn: none at first, then one more after each drawing. Taps and
 * scrolling get their turn in between.
 */
export function useSlices(count: number) {
  const [drawn, setDrawn] = useState(0);
  useEffect(() => {
    if (drawn >= count) return undefined;
    const timer = setTimeout(() => startTransition(() => setDrawn(drawn + 1)), 0);
    return () => clearTimeout(timer);
  }, [drawn, count]);
  return drawn;
}
