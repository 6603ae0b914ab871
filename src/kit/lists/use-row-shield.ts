import { useLayoutEffect, useRef } from 'react';
import { msSinceTap } from '../basics/tap';
import { DOUBLE_TAP_MS, shieldTaps } from '../host/layers';

/** The row below a deleted one moves under the finger: the second tap of a double tap must not delete that, too. */
export function useRowShield(count: number) {
  const last = useRef(count);
  useLayoutEffect(() => {
    if (count && count < last.current && msSinceTap() < DOUBLE_TAP_MS) shieldTaps();
    last.current = count;
  }, [count]);
}
