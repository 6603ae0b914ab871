import { useEffect, useEffectEvent } from 'react';
import type { PageSettings } from '../records';
import type { LoadedPage } from './load';
import { RefreshContext, Sections, usePageServices, useRefreshOn, type PageProps } from './nesting';
import { useDesignPage, type PageFailure } from './useDesignPage';

interface DesignPartProps extends PageProps {
  /** A change to a value above 0 loads the page again, with those nested in it. */
  refreshCount?: number;
  /** Called for the stored copy, and again when the server has changed it. */
  onLoad?(page: PageSettings, isEmpty: boolean): void;
  onLoadError?(failure: PageFailure): void;
}

/** Whether a part's text holds no component. A blank text doesn't count as empty. */
export const isDesignPartEmpty = (text = '') =>
  !!text.trim() && !/(["'])type\1\s*:\s*\1component\1/.test(text);

/** A designed page as a part of a screen that scrolls by itself. `DesignPage` is a whole screen's. */
export default function DesignPart({ refreshCount = 0, onLoad, onLoadError, ...props }: DesignPartProps) {
  const { loaded, failure, refresh } = useDesignPage(props);
  const services = usePageServices(props);
  useRefreshOn(refreshCount, refresh);
  const reportLoad = useEffectEvent(({ page, text }: LoadedPage) => onLoad?.(page, isDesignPartEmpty(text)));
  const reportFailure = useEffectEvent((error: PageFailure) => onLoadError?.(error));
  useEffect(() => {
    if (loaded) reportLoad(loaded);
  }, [loaded]);
  useEffect(() => {
    if (failure) reportFailure(failure);
  }, [failure]);
  return (
    <RefreshContext value={refreshCount}>
      <Sections loaded={loaded} services={services} />
    </RefreshContext>
  );
}
