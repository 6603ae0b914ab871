import { useState } from 'react';

/**
 * For phones' web views. To save memory, the system may end the process that draws a page, which then stays white. Take
 * `turn` into the web view's key and give it the `events`: the page is loaded again.
 */
export function useWebProcess() {
  const [turn, setTurn] = useState(0);
  const renew = () => setTurn((before) => before + 1);
  // The former is an event of iOS, the latter of Android.
  return { turn, events: { onContentProcessDidTerminate: renew, onRenderProcessGone: renew } };
}
