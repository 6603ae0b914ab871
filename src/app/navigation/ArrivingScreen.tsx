import { useEffect, useState } from 'react';
import { ActivityIndicator, createStyles } from '../../kit';
import { ScreenFailure } from './ScreenFailure';
import { ScreenFrame } from './ScreenFrame';

/** Most screens load before this delay, so the spinner doesn't flash. */
const SPINNER_DELAY_MS = 300;
/** After this the failure is shown. The screen still replaces it if its chunk arrives later. */
const GIVE_UP_MS = 15_000;

/** Shown while a screen's chunk loads over a slow network. */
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
