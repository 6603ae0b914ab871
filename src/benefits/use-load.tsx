import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, FailedView } from '../kit';

/**
 * Runs a page's effects on entry. Until they have answered, `instead` is what to draw in the content's place: the
 * indicator, or the failure with its retry.
 */
export function useLoad<Result>(load: () => Promise<Result>) {
  const [outcome, setOutcome] = useState<{ result?: Result; hasFailed?: boolean }>();
  const run = useEffectEvent(load);
  const isWanted = !outcome;
  useEffect(() => {
    if (!isWanted) return;
    run().then(
      (result) => setOutcome({ result }),
      () => setOutcome({ hasFailed: true }),
    );
  }, [isWanted]);
  const failure = outcome?.hasFailed && <FailedView retry={async () => setOutcome(undefined)} />;
  return { result: outcome?.result, instead: isWanted ? <ActivityIndicator toast text="加载中" /> : failure };
}
