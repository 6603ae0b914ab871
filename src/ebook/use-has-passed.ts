import { useSyncExternalStore } from 'react';
import { everySecond } from '../kit';

/** Whether a moment of the device's clock has come. The component draws again then, not with every second. */
export function useHasPassed(time: number) {
  const read = () => Date.now() >= time;
  return useSyncExternalStore(everySecond, read, read);
}
