import { createContext, use, useLayoutEffect } from 'react';
import { useIsFocused } from './navigation/hooks';

/** Tells the app's frame whether to take the whole window. */
export const FullScreenContext = createContext((_isFull: boolean) => {});

/** Gives the focused screen the whole window in place of the app's column. */
export function useFullScreen(isFull: boolean) {
  const setFullScreen = use(FullScreenContext);
  const isOn = useIsFocused() && isFull;
  useLayoutEffect(() => {
    if (!isOn) return undefined;
    setFullScreen(true);
    return () => setFullScreen(false);
  }, [isOn, setFullScreen]);
}
