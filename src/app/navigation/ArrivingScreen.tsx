import { useEffect, useState } from 'react';
import { ActivityIndicator, createStyles } from '../../kit';
import { ScreenFrame } from './ScreenFrame';

/** Most screens are there before anybody would read this. */
const SPINNER_DELAY_MS = 300;

/** Stands while a screen's code comes over a slow line. */
export function ArrivingScreen() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), SPINNER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return <ScreenFrame>{isLate && <ActivityIndicator size="large" style={styles.sign} />}</ScreenFrame>;
}

const styles = createStyles({ sign: { flex: 1, justifyContent: 'center' } });
