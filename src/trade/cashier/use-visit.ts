import { useEffect, useEffectEvent, useState } from 'react';
import { useReturn } from '../../app/hub';

/**
 * Asks once when the screen opens. The answer is this screen's alone: no visit shows, or pays, what another
 * has loaded. An empty answer counts as a failure.
 */
export function useVisitRecord<Answer>(ask: () => Promise<Answer | null | undefined>) {
  const [attempt, setAttempt] = useState(0);
  const [outcome, setOutcome] = useState<{ attempt: number; record?: Answer; failure?: unknown }>();
  const run = useEffectEvent(ask);
  useEffect(() => {
    const settle = (fields: { record?: Answer; failure?: unknown }) =>
      setOutcome((last) => (last && last.attempt > attempt ? last : { attempt, ...fields }));
    run().then(
      (record) => settle({ record: record ?? undefined }),
      (failure: unknown) => settle({ failure }),
    );
  }, [attempt]);
  const { record, failure } = outcome ?? {};
  const retry = () => setAttempt(attempt + 1);
  // Back from the login that the refusal has led to.
  useReturn(() => void (failure && retry()));
  return { record, failure, loading: outcome?.attempt !== attempt, retry };
}
