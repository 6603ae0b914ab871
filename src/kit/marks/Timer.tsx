import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { timeLeft, twoDigits } from '../../base/time';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { everySecond } from './ticker';

interface TimerProps {
  /** Seconds left, may have a fraction. */
  distance?: number;
  preText?: string;
  backText?: string;
  style?: StyleProp<TextStyle>;
  /** Called once, when the time has run out. */
  onCancel?(): void;
}

/** 02天03时04分05秒; days only when there are any. */
export function countdownText(seconds: number, showsZeroDays = false) {
  const { days, clock } = timeLeft(seconds * 1000);
  const [hh, mm, ss] = clock.map(twoDigits);
  return `${days || showsZeroDays ? `${twoDigits(days)}天` : ''}${hh}时${mm}分${ss}秒`;
}

/** A countdown. It appears with its first tick and disappears when the time has run out. */
export function Timer({ distance = 0, preText = '', backText = '', style, onCancel }: TimerProps) {
  const run = useRef({ distance: 0, from: 0, hasEnded: false });
  const [left, setLeft] = useState<number>();
  const end = useEffectEvent(() => onCancel?.());

  useEffect(() => {
    if (run.current.hasEnded || !(distance > 0)) return undefined;
    if (run.current.distance !== distance) run.current = { distance, from: Date.now(), hasEnded: false };
    const stop = everySecond(() => {
      // Computed from the clock, since timers pause in a background page.
      const seconds = distance - Math.round((Date.now() - run.current.from) / 1000);
      setLeft(seconds);
      if (seconds >= 0) return;
      run.current.hasEnded = true;
      stop();
      end();
    });
    return stop;
  }, [distance]);

  if (!(distance > 0) || (left !== undefined && left <= 0)) return null;
  const text = left === undefined ? ' ' : `${preText}${countdownText(left)}${backText}`;
  return (
    <Text role="timer" style={[styles.text, style]}>
      {text}
    </Text>
  );
}

const styles = createStyles({
  text: {
    marginBottom: 4,
    fontSize: theme.font_size_base,
    lineHeight: 18,
    color: theme.red,
    fontVariant: ['tabular-nums'],
  },
});
