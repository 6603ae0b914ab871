import { useSyncExternalStore } from 'react';
import { everySecond } from '../kit';

/** Whether the device's clock has reached `time`. Re-renders once at that time, not every second. */
export function useHasPassed(time: number) {
  const read = () => Date.now() >= time;
  return useSyncExternalStore(everySecond, read, read);
}
