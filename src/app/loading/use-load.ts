import { useEffect, useEffectEvent, useState } from 'react';
import { useShell } from '../../kit';
import { isReported } from '../store/store';

interface LoadOptions {
  /** What is asked for. Another key starts anew, and never shows the former one's record. */
  key?: string;
  /** A failure is shown by the caller alone: no toast. */
  quiet?: boolean;
}

/**
 * One record that a screen loads on entry and keeps by itself, from a service or an effect. A retry, even one
 * that fails, leaves what was there; the last `failure` stays until the retry has ended.
 */
export function useLoad<Data>(fetch: () => Promise<Data>, { key, quiet }: LoadOptions = {}) {
  const { reportFailure } = useShell();
  const [attempt, setAttempt] = useState(0);
  const [outcome, setOutcome] = useState<{ key?: string; attempt: number; data?: Data; failure?: unknown }>();
  const run = useEffectEvent(fetch);
  const tell = useEffectEvent((failure: unknown) => quiet || isReported(failure) || reportFailure(failure));
  useEffect(() => {
    let isCurrent = true;
    run().then(
      (data) => isCurrent && setOutcome({ key, attempt, data }),
      (failure: unknown) => {
        if (!isCurrent) return;
        setOutcome((last) => ({ key, attempt, failure, data: last?.key === key ? last?.data : undefined }));
        tell(failure);
      },
    );
    return () => void (isCurrent = false);
  }, [key, attempt]);
  const own = outcome?.key === key ? outcome : undefined;
  return {
    data: own?.data,
    failure: own?.failure,
    loading: own?.attempt !== attempt,
    retry: () => setAttempt((count) => count + 1),
  };
}
