import { useLoad, useReturn } from '../../app/hub';

/**
 * Asks once when the screen opens. The answer is this screen's alone: no visit shows, or pays, what another
 * has loaded, nor what the server has refused since. An empty answer counts as a failure.
 */
export function useVisitRecord<Answer>(ask: () => Promise<Answer | null | undefined>) {
  const { data, failure, loading, retry } = useLoad(ask);
  // Back from the login that the refusal has led to.
  useReturn(() => void (failure && retry()));
  return { record: failure ? undefined : data, failure, loading, retry };
}
