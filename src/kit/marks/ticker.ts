import { useSyncExternalStore } from 'react';
import { useIsFocused } from '../shell';

const watchers = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

/** One timer for all countdowns, so that their seconds change together. It stops when it has no subscribers. */
export function everySecond(watch: () => void) {
  watchers.add(watch);
  timer ??= setInterval(() => watchers.forEach((listener) => listener()), 1000);
  return () => {
    watchers.delete(watch);
    if (watchers.size) return;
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
