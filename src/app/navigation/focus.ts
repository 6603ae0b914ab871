// Hooks for a screen's focus, in addition to `useIsFocused`.
import { useEffect, useEffectEvent, useRef } from 'react';
import { useOnReturn, useWhileFocused } from '../../kit';
import { useShop } from '../store/hooks';
import { useIsFocused, useNavigation, useRoute } from './hooks';
import { getCurrentScreen } from './state';
import { isReloadDue, isStaleReload } from '../reloading';

/** `useIsFocused` for use after an await: don't navigate for a shopper who has left the screen meanwhile. */
export function useIsFocusedRef() {
  const isFocusedRef = useRef(false);
  useWhileFocused(() => {
    isFocusedRef.current = true;
    return () => void (isFocusedRef.current = false);
  }, []);
  return isFocusedRef;
}

/** Turns false as soon as another route opens. The focus stays until that route's code has loaded. */
export function useIsCurrentRoute() {
  const { key } = useRoute();
  const isFocused = useIsFocused();
  return useShop(({ router }) => getCurrentScreen(router).key === key) && isFocused;
}

/** Calls back when what the app shows may be outdated, if the screen is on top then. */
function useOnReload(callback: () => unknown) {
  const reloads = useShop(({ loading }) => loading.reloads);
  const seen = useRef(reloads);
  const isFocused = useIsFocused();
  const onReload = useEffectEvent(callback);
  useEffect(() => {
    if (seen.current !== reloads && isFocused) void onReload();
    seen.current = reloads;
  }, [reloads, isFocused]);
}

/** Calls back when the screen opens, whenever the shopper returns to it, and when it may be outdated. */
export function useOnFocus(callback: () => unknown) {
  const onOpen = useEffectEvent(callback);
  useEffect(() => void onOpen(), []);
  useOnReturn(() => void callback());
  useOnReload(callback);
}

/**
 * Calls back only on a return from a screen opened with `reloadBack`, or to one that a late or lost write may have
 * changed. For lists, which see by themselves what such a write has changed while they are on top.
 * `reloadStale` is for a list that otherwise reloads only the part that the shopper has gone on from.
 */
export function useReloadBack(reload: () => unknown, reloadStale = reload) {
  const { key } = useNavigation().route;
  useOnReturn(() => void (isReloadDue(key) && (isStaleReload() ? reloadStale() : reload())));
}
