import { useEffect, useEffectEvent, useState } from 'react';
import { useShell, useSignals } from '../../kit';
import { isReported } from '../store/store';

interface LoadOptions {
  /** Identifies the record. A new key restarts the load, and never shows the previous key's record. */
  key?: string;
  /** No toast on failure: the caller shows it. */
  quiet?: boolean;
}

/**
 * Loads one record on mount, from a service or an effect, into the screen's own state. A retry keeps the
 * existing data, even if it fails; the last `failure` stays until the retry finishes.
 */
export function useLoad<Data>(fetch: () => Promise<Data>, { key, quiet }: LoadOptions = {}) {
  const { reportFailure } = useShell();
  const [attempt, setAttempt] = useState(0);
  const [outcome, setOutcome] = useState<{ key?: string; attempt: number; data?: Data; failure?: unknown }>();
  const run = useEffectEvent(fetch);
  const report = useEffectEvent((failure: unknown) => quiet || isReported(failure) || reportFailure(failure));
  const { reloads } = useSignals();
  useEffect(() => {
    let isCurrent = true;
    run().then(
      (data) => isCurrent && setOutcome({ key, attempt, data }),
      (failure: unknown) => {
        if (!isCurrent) return;
        setOutcome((last) => ({ key, attempt, failure, data: last?.key === key ? last?.data : undefined }));
        report(failure);
      },
    );
    return () => void (isCurrent = false);
  }, [key, attempt, reloads]);
  const own = outcome?.key === key ? outcome : undefined;
  return {
    data: own?.data,
    failure: own?.failure,
    loading: own?.attempt !== attempt,
    retry: () => setAttempt((count) => count + 1),
  };
}
