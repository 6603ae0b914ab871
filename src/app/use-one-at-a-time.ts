import { useRef } from 'react';
import { isReported } from './store/store';

/**
 * Wraps multi-step handlers so that further taps are ignored while one of them runs. A single effect needs
 * only `runs: { only: 'first' }`.
 */
export function useOneAtATime(onBusyChange?: (isBusy: boolean) => void) {
  const isBusy = useRef(false);
  const setBusy = (value: boolean) => {
    isBusy.current = value;
    onBusyChange?.(value);
  };
  return <Input extends unknown[]>(step: (...input: Input) => Promise<unknown>) =>
    (...input: Input) => {
      if (isBusy.current) return;
      setBusy(true);
      void step(...input)
        .catch((failure: unknown) => isReported(failure) || console.warn(failure))
        .finally(() => setBusy(false));
    };
}
