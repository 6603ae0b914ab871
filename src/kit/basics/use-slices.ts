import { useEffect, useState } from 'react';

/**
 * Renders a page in slices. Returns how many of the `count` deferred slices to render: 0 at first, then one more
 * after each render, so that taps and scrolling are handled in between.
 */
export function useSlices(count: number) {
  const [drawn, setDrawn] = useState(0);
  useEffect(() => {
    // Not in a timer or a transition: every image or response that arrives meanwhile would delay it.
    // oxlint-disable-next-line react/set-state-in-effect -- the further render is the purpose
    if (drawn < count) setDrawn(drawn + 1);
  }, [drawn, count]);
  return drawn;
}
