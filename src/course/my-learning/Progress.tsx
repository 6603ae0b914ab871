import { View } from 'react-native';
import { Svg, createStyles, theme } from '../../kit';

const SIZE = 36;

/** A ring that fills clockwise from the top, around a play or pause icon. `progress` is in percent. */
export function Progress({ progress, type }: { progress: number; type: 'play' | 'pause' }) {
  const degrees = progress * 3.6;
  // Rotates a half ring to end at the given angle. The left and right halves each clip their own half ring.
  const arcTo = (end: number) => ({ transform: [{ rotate: `${end - 135}deg` }] });
  return (
    <View style={styles.box}>
      <View style={[styles.ring, styles.track]} />
      <View style={[styles.side, styles.right]}>
        <View style={[styles.ring, styles.arc, styles.right, arcTo(Math.min(degrees, 180))]} />
      </View>
      <View style={[styles.side, styles.left]}>
        <View style={[styles.ring, styles.arc, styles.left, arcTo(Math.max(degrees, 180))]} />
      </View>
      {type === 'play' ? (
        <Svg type="shipinkaishi" size={14} color={theme.red} />
      ) : (
        <View style={styles.pause} />
      )}
    </View>
  );
}

const styles = createStyles({
  box: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', width: SIZE, height: SIZE, borderWidth: 3, borderRadius: SIZE / 2 },
  track: { borderColor: theme.lightgray },
  arc: { borderColor: 'transparent', borderTopColor: theme.red, borderRightColor: theme.red },
  side: { position: 'absolute', width: SIZE / 2, height: SIZE, overflow: 'hidden' },
  left: { left: 0 },
  right: { right: 0 },
  pause: { width: 10, height: 12, borderLeftWidth: 3, borderRightWidth: 3, borderColor: theme.red },
});
