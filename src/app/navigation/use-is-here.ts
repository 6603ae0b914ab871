import { useLayoutEffect, useRef } from 'react';
import { useIsFocused } from './hooks';

/** Read it after an await: a shopper who has left the screen meanwhile must not be moved. */
export function useIsHere() {
  const isFocused = useIsFocused();
  const isHere = useRef(false);
  useLayoutEffect(() => {
    isHere.current = isFocused;
    return () => void (isHere.current = false);
  }, [isFocused]);
  return isHere;
}
