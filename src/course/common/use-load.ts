import { useCallback, useEffect, useRef, useState } from 'react';
import { useShell } from '../../kit';

/** One record that a screen loads and keeps by itself. A failed reload leaves what was there. `fetch` must be stable. */
export function useLoad<Data>(fetch: () => Promise<Data>) {
  const { reportFailure } = useShell();
  const [state, setState] = useState<{ data?: Data; loading: boolean; failure: unknown }>({
    loading: true,
    failure: undefined,
  });
  const newest = useRef<Promise<Data>>(undefined);
  const load = useCallback(() => {
    const request = fetch();
    newest.current = request;
    return request.then(
      (data) => newest.current === request && setState({ data, loading: false, failure: undefined }),
      (failure: unknown) => {
        if (newest.current !== request) return;
        setState(({ data }) => ({ data, loading: false, failure }));
        reportFailure(failure);
      },
    );
  }, [fetch, reportFailure]);
  useEffect(() => void load(), [load]);
  const retry = () => {
    setState(({ data }) => ({ data, loading: true, failure: undefined }));
    return load();
  };
  return { ...state, retry };
}
