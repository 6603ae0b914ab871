import { createContext, useState, type ReactNode } from 'react';
import { Pending, useEffectState } from '../app/hub';
import { ActivityIndicator } from '../kit';
import type { PendingProps } from './EffectPending';

/** True while the page shows what an earlier visit has loaded: its buttons wait. */
export const IsStaleContext = createContext(false);

interface KeptRecordProps extends PendingProps {
  /** Nothing while the model has no record. */
  children: ReactNode;
}

/**
 * A page's record that the model keeps between visits. Until this visit's first load has brought it anew, it stands
 * behind the indicator, and gives way to the retry if that load fails. Later loads leave it as it is.
 */
export function KeptRecord({ effect, id, retry, children }: KeptRecordProps) {
  const { loading, failure } = useEffectState(effect, id);
  const [loaded, setLoaded] = useState<Pick<PendingProps, 'id'>>();
  const isStale = !loaded || loaded.id !== id;
  if (isStale && children && !loading && !failure) setLoaded({ id });
  if (!children || (isStale && failure)) return <Pending failure={failure} retry={retry} />;
  return (
    <IsStaleContext value={isStale}>
      {children}
      <ActivityIndicator toast animating={isStale} />
    </IsStaleContext>
  );
}
