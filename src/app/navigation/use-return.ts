import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useIsFocused, useNavigation } from './hooks';
import { isReloadDue } from './subscriptions';

/** Calls back whenever the shopper returns to the screen, not on the first visit. */
export function useReturn(returned: () => void) {
  const focused = useIsFocused();
  const visited = useRef(false);
  const tell = useEffectEvent(returned);
  // A covered screen in a browser is frozen and never hears that it has lost the focus. Its layout effects
  // run again when it is seen again.
  useLayoutEffect(() => {
    if (!focused) return;
    if (visited.current) tell();
    visited.current = true;
  }, [focused]);
}

/** For what a screen loads itself: calls back on the returns at which its route's row in `loads` would run. */
export function useReloadBack(reload: () => unknown) {
  const { key } = useNavigation().route;
  useReturn(() => void (isReloadDue(key) && reload()));
}

/** Calls back when the screen is opened, and whenever the shopper returns to it. */
export function useVisit(load: () => unknown) {
  const start = useEffectEvent(load);
  useEffect(() => void start(), []);
  useReturn(load);
}
