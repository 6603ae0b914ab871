import { useRef } from 'react';
import { useShell } from '../kit';
import { isReported } from './store/store';

/**
 * Wraps multi-step handlers so that further taps are ignored while one of them runs. A single effect needs
 * only `runs: { only: 'first' }`. A failure that nobody has reported is shown.
 */
export function useOneAtATime(onBusyChange?: (isBusy: boolean) => void) {
  const { reportFailure } = useShell();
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
        .catch((failure: unknown) => isReported(failure) || reportFailure(failure))
        .finally(() => setBusy(false));
    };
}
