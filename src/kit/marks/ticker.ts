import { useSyncExternalStore } from 'react';
import { createWatchers } from '../../platform/watchers';
import { useIsFocused } from '../shell';

const { notify, watch, isWatched } = createWatchers();
let timer: ReturnType<typeof setInterval> | undefined;

/** One timer for all countdowns, so that their seconds change together. It stops when it has no subscribers. */
export function everySecond(watcher: () => void) {
  const stop = watch(watcher);
  timer ??= setInterval(notify, 1000);
  return () => {
    stop();
    if (isWatched()) return;
    clearInterval(timer);
    timer = undefined;
  };
}

const thisSecond = () => Math.floor(Date.now() / 1000) * 1000;

const never = () => () => {};

/**
 * The current time in milliseconds, updated every second while the screen is in front. A countdown shows
 * `deadline - useNow()`.
 */
export const useNow = () =>
  useSyncExternalStore(useIsFocused() ? everySecond : never, thisSecond, thisSecond);
