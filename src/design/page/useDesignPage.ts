import { useCallback, useEffect, useRef, useState } from 'react';
import type { DesignQuery } from '../services';
import { aheadOf } from './ahead';
import { keepUnchanged, loadPage, type LoadedPage } from './load';

export interface PageFailure {
  /** None when no answer came. */
  status?: number;
  message: string;
}

/** A page's design, loaded on mount and whenever `refresh` is called. */
export function useDesignPage({ path, owner, partKey, isPreview, params }: DesignQuery) {
  const isPlain = !owner && !partKey && !isPreview && !Object.keys(params ?? {}).length;
  const [ahead] = useState(() => (isPlain ? aheadOf(path) : undefined));
  const [loaded, setLoaded] = useState(ahead?.shown);
  const [failure, setFailure] = useState<PageFailure>();
  const [isAsking, setAsking] = useState(false);
  const [body] = useState(params);
  const latest = useRef<object>(undefined);
  const running = useRef(ahead);

  /** Resolves in any case; whether it went well is told by `failure`. */
  const refresh = useCallback(async () => {
    const mine = (latest.current = {});
    const isLatest = () => latest.current === mine;
    const show = (page: LoadedPage | undefined) => {
      if (!isLatest()) return;
      setAsking(!page);
      if (page) setLoaded((shown) => keepUnchanged(page, shown));
    };
    let trouble: PageFailure | undefined;
    try {
      const join = running.current?.join;
      running.current = undefined;
      await (join?.(show) ?? loadPage({ path, owner, partKey, isPreview, params: body }, show));
    } catch (error) {
      const { status, message } = error as { status?: number; message: string };
      trouble = { status, message };
    }
    if (isLatest()) {
      setFailure(trouble);
      // After a 404 the page has been taken down: its stored copy must not stand in for it.
      setLoaded((shown) => (trouble?.status === 404 ? undefined : shown));
      setAsking(false);
    }
    return isLatest() ? trouble : undefined;
  }, [path, owner, partKey, isPreview, body]);

  useEffect(() => {
    void refresh();
    return () => {
      latest.current = undefined;
    };
  }, [refresh]);
  /** `isAsking`: there is no cached copy, and the request is still running. */
  return { loaded, failure, isAsking, refresh };
}
