import { View } from 'react-native';
import { timeLeft, twoDigits, useShop } from '../../app/hub';
import { BoxedClock, Text, createStyles, theme, useNow } from '../../kit';

/** A countdown to a time on the server's clock. */
export function Countdown({ until, label }: { until: number; label: string }) {
  const clockLead = useShop(({ item }) => item.clockLead);
  const msLeft = until - useNow() - clockLead;
  const { days, clock } = timeLeft(msLeft);
  const digits = clock.map(twoDigits);
  return (
    <View style={styles.countdown} role="timer" aria-label={`${label}${days}天${digits.join(':')}`}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.line}>
        <BoxedClock msLeft={msLeft} daysStyle={styles.days} boxStyle={styles.box} colonStyle={styles.colon} />
      </View>
    </View>
  );
}

const styles = createStyles({
  countdown: { alignItems: 'flex-end', gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center' },
  label: { fontSize: theme.font_size_caption_sm, lineHeight: 14, color: theme.white },
  days: { marginRight: 5, fontSize: theme.font_size_caption, color: theme.white },
  colon: {
    width: 8,
    fontSize: theme.font_size_caption,
    lineHeight: 18,
    color: theme.white,
    textAlign: 'center',
  },
  box: {
    width: 20,
    borderRadius: 3,
    fontSize: theme.font_size_caption,
    lineHeight: 18,
    color: theme.color_text_base,
    backgroundColor: theme.white,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
});
