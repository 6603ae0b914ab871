import { useEffect, useState, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Shift } from './Shift';

const IN_MS = 200;
const OUT_MS = 150;

interface SlideProps {
  isShown: boolean;
  from: 'top' | 'bottom' | 'left';
  /** Its height, or its width at the left edge. */
  size: number;
  /** Delays the slide, so that the element it replaces can leave first. */
  delayMs?: number;
  /** Overrides the default duration in both directions. */
  durationMs?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A bar or panel that slides in from an edge of its parent. It is unmounted while hidden. */
export function Slide({ isShown, from, size, delayMs = 0, durationMs, style, children }: SlideProps) {
  const moveMs = durationMs ?? (isShown ? IN_MS : OUT_MS);
  const [isDrawn, setDrawn] = useState(isShown);
  if (isShown && !isDrawn) setDrawn(true);
  useEffect(() => {
    if (isShown) return undefined;
    const timer = setTimeout(() => setDrawn(false), moveMs);
    return () => clearTimeout(timer);
  }, [isShown, moveMs]);

  if (!isDrawn) return null;
  return (
    <Shift
      isShown={isShown}
      x={from === 'left' ? -size : 0}
      y={{ top: -size, bottom: size, left: 0 }[from]}
      durationMs={moveMs}
      delayMs={isShown ? delayMs : 0}
      style={[styles.panel, styles[from], style, from === 'left' ? { width: size } : { height: size }]}
    >
      {children}
    </Shift>
  );
}

const styles = createStyles({
  panel: { position: 'absolute', backgroundColor: theme.fill_base, borderColor: theme.color_border },
  top: { top: 0, left: 0, right: 0, borderBottomWidth: 1 },
  bottom: { bottom: 0, left: 0, right: 0, borderTopWidth: 1 },
  left: { top: 0, bottom: 0, left: 0 },
});
