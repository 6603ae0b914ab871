import { createContext, use, useLayoutEffect } from 'react';
import { useIsFocused } from './navigation/hooks';

/** Sets whether the app's frame fills the whole window. */
export const FullScreenContext = createContext((_isFull: boolean) => {});

/** Lets the focused screen use the whole window instead of the app's column. */
export function useFullScreen(isFull: boolean) {
  const setFullScreen = use(FullScreenContext);
  const isOn = useIsFocused() && isFull;
  useLayoutEffect(() => {
    if (!isOn) return undefined;
    setFullScreen(true);
    return () => setFullScreen(false);
  }, [isOn, setFullScreen]);
}
