import { useRef } from 'react';
import { isReported } from './store/store';

/** Wraps handlers that take a while: as long as one of them runs, further taps do nothing. */
export function useOneAtATime() {
  const isBusy = useRef(false);
  return <Input extends unknown[]>(step: (...input: Input) => Promise<unknown>) =>
    (...input: Input) => {
      if (isBusy.current) return;
      isBusy.current = true;
      void step(...input)
        .catch((failure: unknown) => isReported(failure) || console.warn(failure))
        .finally(() => (isBusy.current = false));
    };
}
