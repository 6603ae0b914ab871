import { useEffect, useState } from 'react';
import { ActivityIndicator, createStyles } from '../../kit';
import { ScreenFailure } from './ScreenFailure';
import { ScreenFrame } from './ScreenFrame';

/** Most screens are there before anybody would read this. */
const SPINNER_DELAY_MS = 300;
/** Then the failure shows. The screen still takes its place if the code comes after all. */
const GIVE_UP_MS = 15_000;

/** Stands while a screen's code comes over a slow line. */
export function ArrivingScreen() {
  const [stage, setStage] = useState<'blank' | 'spinner' | 'failed'>('blank');
  useEffect(() => {
    if (stage === 'failed') return undefined;
    const timer =
      stage === 'blank'
        ? setTimeout(() => setStage('spinner'), SPINNER_DELAY_MS)
        : setTimeout(() => setStage('failed'), GIVE_UP_MS);
    return () => clearTimeout(timer);
  }, [stage]);
  if (stage === 'failed') return <ScreenFailure onRetry={() => setStage('spinner')} />;
  return (
    <ScreenFrame>{stage === 'spinner' && <ActivityIndicator size="large" style={styles.sign} />}</ScreenFrame>
  );
}

const styles = createStyles({ sign: { flex: 1, justifyContent: 'center' } });
