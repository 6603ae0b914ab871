import { useCallback, useEffect, useRef, useState } from 'react';
import { untilAnswered, type ApiError } from '../../app/hub';
import type { DesignQuery } from '../services';
import { aheadOf } from './ahead';
import { isTabPage } from './copies';
import { isGone, keepUnchanged, loadDesignPage, type LoadedPage } from './load';

/** A page's design, loaded on mount and whenever `refresh` is called. */
export function useDesignPage({ path, owner, partKey, isPreview, params }: DesignQuery) {
  const isPlain = !owner && !partKey && !isPreview && !Object.keys(params ?? {}).length;
  const [ahead] = useState(() => (isPlain ? aheadOf(path) : undefined));
  const [loaded, setLoaded] = useState(ahead?.shown);
  const [failure, setFailure] = useState<ApiError>();
  const [isFetching, setFetching] = useState(false);
  const [body] = useState(params);
  const latest = useRef<object>(undefined);
  const running = useRef(ahead);
  const isAnswered = useRef(false);
  /** A home tab can't be opened anew: what a link has asked of it in vain isn't asked again. */
  const hasRefusedLink = useRef(false);

  /** Never rejects: check `failure` for the result. */
  const refresh = useCallback(async () => {
    const mine = (latest.current = {});
    const isLatest = () => latest.current === mine;
    const show = (page: LoadedPage | undefined) => {
      if (!isLatest()) return;
      setFetching(!page);
      if (page) setLoaded((shown) => keepUnchanged(page, shown));
    };
    let trouble: ApiError | undefined;
    try {
      const join = running.current?.join;
      running.current = undefined;
      const query = hasRefusedLink.current ? { path } : { path, owner, partKey, isPreview, params: body };
      await (join?.(show) ?? loadDesignPage(query, show));
    } catch (error) {
      trouble = error as ApiError;
    }
    if (isLatest()) {
      isAnswered.current = !trouble || !!trouble.status;
      if (trouble?.status && !owner && isTabPage(path)) hasRefusedLink.current = true;
      setFailure(trouble);
      // The cached copy of a page that was taken down must not be shown.
      setLoaded((shown) => (isGone(trouble, { path, owner }) ? undefined : shown));
      setFetching(false);
    }
    return isLatest() ? trouble : undefined;
  }, [path, owner, partKey, isPreview, body]);

  useEffect(() => {
    const stop = untilAnswered(async () => {
      await refresh();
      // The shopper may have tried again meanwhile, and that load decides.
      if (!isAnswered.current) throw new Error('no answer yet');
    });
    return () => {
      stop();
      latest.current = undefined;
    };
  }, [refresh]);
  /** `isFetching`: there is no cached copy, and the request is still running. */
  return { loaded, failure, isGone: isGone(failure, { path, owner }), isFetching, refresh };
}
