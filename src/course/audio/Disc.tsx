import { memo, useImperativeHandle, useState, type Ref } from 'react';
import { Image, Spin, createStyles, theme } from '../../kit';

const TURN_MS = 5000;

export interface DiscHandle {
  startAnimation(): void;
  stopAnimation(): void;
}

/** The round cover of an audio course. It spins only after the screen starts it through the ref. */
export const Disc = memo(function Disc({ source, ref }: { source?: string | null; ref?: Ref<DiscHandle> }) {
  const [isSpinning, setSpinning] = useState(false);
  useImperativeHandle(ref, () => ({
    startAnimation: () => setSpinning(true),
    stopAnimation: () => setSpinning(false),
  }));
  return (
    <Spin durationMs={TURN_MS} isSpinning={isSpinning} style={styles.disc}>
      <Image source={{ uri: source }} resizeMode="cover" style={styles.cover} />
    </Spin>
  );
});

const styles = createStyles({
  disc: { padding: 8, borderRadius: 116, backgroundColor: theme.fill_tap },
  cover: { width: 216, height: 216, borderRadius: 108 },
});
