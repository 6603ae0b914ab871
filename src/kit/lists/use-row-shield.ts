import { useLayoutEffect, useRef } from 'react';
import { shieldSecondTap } from '../host/layers';

/** The row below a deleted one moves under the finger: the second tap of a double tap must not delete that, too. */
export function useRowShield(count: number) {
  const last = useRef(count);
  useLayoutEffect(() => {
    if (count && count < last.current) shieldSecondTap();
    last.current = count;
  }, [count]);
}
