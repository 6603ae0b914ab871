import { useLayoutEffect, useRef } from 'react';
import { useIsFocused } from './hooks';

/** To be asked after an await: whoever has gone elsewhere while the server was thinking stays there. */
export function useIsHere() {
  const isFocused = useIsFocused();
  const isHere = useRef(false);
  useLayoutEffect(() => {
    isHere.current = isFocused;
    return () => void (isHere.current = false);
  }, [isFocused]);
  return isHere;
}
