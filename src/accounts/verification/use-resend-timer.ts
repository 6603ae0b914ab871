import { useEffect, useEffectEvent, useState } from 'react';

/** The server refuses another text message before this time is over. */
const RESEND_DELAY_S = 60;

/** The wait until another code may be sent. It counts by the clock, so it is right after the phone has slept. */
export function useResendTimer(onEnd?: () => void) {
  const [deadline, setDeadline] = useState<number>();
  const [secondsLeft, setSecondsLeft] = useState(0);
  const end = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    if (!deadline) return undefined;
    const timer = setInterval(() => {
      const left = Math.max(0, Math.ceil((deadline - Date.now()) / 1000));
      setSecondsLeft(left);
      if (left > 0) return;
      clearInterval(timer);
      end();
    }, 1000);
    return () => clearInterval(timer);
  }, [deadline]);
  return {
    secondsLeft,
    wasSent: !!deadline,
    start() {
      setDeadline(Date.now() + RESEND_DELAY_S * 1000);
      setSecondsLeft(RESEND_DELAY_S);
    },
    reset() {
      setDeadline(undefined);
      setSecondsLeft(0);
    },
  };
}
