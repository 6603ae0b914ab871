import { isRefusal, useLoad, useOnReturn } from '../../app/hub';
import { isPaidAlready } from '../refusals';

/**
 * Loads a cashier's or result page's record once, into the screen's own state, so that it never shows or pays
 * an order that another screen has loaded. After a failure there is no record; an empty response counts as a
 * failure.
 */
export function usePaymentLoad<Answer>(fetch: () => Promise<Answer | null | undefined>) {
  const { data, failure, loading, retry } = useLoad(fetch);
  // Retries on return: the failure may have been a 401, and the user may have just signed in.
  useOnReturn(() => void (failure && retry()));
  const isFinal = isPaidAlready(failure);
  return {
    record: failure ? undefined : data,
    /** Also after a later failure, as for an order that has been paid elsewhere. */
    lastRecord: data,
    pending: { failure, loading, retry, isFinal },
    /** The order can't be paid any more. The server's reason is on the screen. */
    isOver: isFinal || isRefusal(failure),
  };
}
