import { useEffect, useState } from 'react';

/**
 * Renders a page in slices. Returns how many of the `count` deferred slices to render: 0 at first, then one more
 * after each render, so that taps and scrolling are handled in between.
 */
export function useSlices(count: number) {
  const [drawn, setDrawn] = useState(0);
  useEffect(() => {
    if (drawn >= count) return undefined;
    // Not a transition: every image or response that arrives meanwhile would interrupt it.
    const timer = setTimeout(() => setDrawn(drawn + 1), 0);
    return () => clearTimeout(timer);
  }, [drawn, count]);
  return drawn;
}
