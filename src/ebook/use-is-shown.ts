import { useCallback, useLayoutEffect, useRef } from 'react';
import { useIsFocused } from '../app/hub';

/** For steps that follow a wait: tells whether the shopper is still on this screen. */
export function useIsShown() {
  const isFocused = useIsFocused();
  const isShown = useRef(false);
  useLayoutEffect(() => {
    isShown.current = isFocused;
    return () => void (isShown.current = false);
  }, [isFocused]);
  return useCallback(() => isShown.current, []);
}
