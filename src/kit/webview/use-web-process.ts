import { useState } from 'react';

/** A page that has ended its process this often within this time would do so again. */
const MAX_ENDS = 3;
const ENDS_WITHIN_MS = 60_000;

/**
 * For phones' web views. To save memory, the system may end the process that draws a page, which then stays white. Take
 * `turn` into the web view's key and give it the `events`: the page is loaded again. Once there is a `retry`, offer that in
 * the page's place: it ends its process by itself.
 */
export function useWebProcess() {
  const [turn, setTurn] = useState(0);
  const [ends, setEnds] = useState<number[]>([]);
  const renew = () => {
    const now = Date.now();
    setEnds((before) => [...before.filter((end) => now - end < ENDS_WITHIN_MS), now]);
    setTurn((before) => before + 1);
  };
  return {
    turn,
    // The former is an event of iOS, the latter of Android.
    events: { onContentProcessDidTerminate: renew, onRenderProcessGone: renew },
    retry: ends.length < MAX_ENDS ? undefined : () => setEnds([]),
  };
}
