import { useRef, useState } from 'react';
import { useIsFocusedRef, useOneAtATime } from '../../app/hub';
import { onAppActivity } from '../../platform/app-state';
import { completePayment, type Completion } from './complete';
import type { ChannelCode } from './records';

/** Asks the server to create a payment. Resolves with undefined if the server refuses. */
export type ApplyForPayment = (channel: ChannelCode) => Promise<Completion | undefined>;

const PAY_APP_START_MS = 2000;

/** Waits for a channel's step, but only until its app opens or a timeout passes: the app may never respond. */
function untilStarted(step: Promise<void>) {
  return new Promise<void>((resolve, reject) => {
    const timer = setTimeout(done, PAY_APP_START_MS);
    const stopListening = onAppActivity(done);
    function done() {
      clearTimeout(timer);
      stopListening();
      resolve();
    }
    void step.catch(reject).finally(done);
  });
}

/**
 * Pays through a channel. Taps are accepted again once the pay app has opened or timed out. `recheck` is called when no
 * payment was created: the order may have been paid or closed elsewhere, or cost something else by now.
 */
export function usePayment(apply: ApplyForPayment, recheck: () => void) {
  const stillFocused = useIsFocusedRef();
  const attempts = useRef(0);
  const [isApplying, setApplying] = useState(false);
  const { oneAtATime } = useOneAtATime();
  async function pay(channel: ChannelCode) {
    const attempt = ++attempts.current;
    setApplying(true);
    let completion: Completion | undefined;
    try {
      completion = await apply(channel);
    } finally {
      setApplying(false);
      if (!completion) recheck();
    }
    if (!completion || !stillFocused.current) return;
    const isWaiting = () => stillFocused.current && attempt === attempts.current;
    await untilStarted(completePayment(channel, completion, isWaiting));
  }
  return { pay: (channel: ChannelCode) => oneAtATime(pay)(channel), isApplying };
}
