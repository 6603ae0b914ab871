import { useRef, useState } from 'react';
import { useShell } from '../kit';
import { isReported } from './store/store';

/**
 * Wraps handlers so that further taps are ignored while one of them runs, and tells whether one does. For calls of a
 * service and for several steps; a single effect needs only `runs: { only: 'first' }`. A failure that nobody has
 * reported is shown.
 */
export function useOneAtATime() {
  const { reportFailure } = useShell();
  const isRunning = useRef(false);
  const [isBusy, setBusy] = useState(false);
  const setRunning = (value: boolean) => {
    isRunning.current = value;
    setBusy(value);
  };
  const oneAtATime =
    <Input extends unknown[]>(step: (...input: Input) => Promise<unknown>) =>
    (...input: Input) => {
      if (isRunning.current) return;
      setRunning(true);
      void step(...input)
        .catch((failure: unknown) => isReported(failure) || reportFailure(failure))
        .finally(() => setRunning(false));
    };
  return { oneAtATime, isBusy };
}
