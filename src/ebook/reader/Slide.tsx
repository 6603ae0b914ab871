import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { createStyles, theme } from '../../kit';

const IN_MS = 200;
const OUT_MS = 150;

interface SlideProps {
  isShown: boolean;
  from: 'top' | 'bottom' | 'left';
  /** Its height, or its width at the left edge. */
  size: number;
  /** Leaves time for what it replaces to go. */
  delayMs?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A bar or panel that slides in from an edge of the reader. Hidden, it isn't drawn at all. */
export function Slide({ isShown, from, size, delayMs = 0, style, children }: SlideProps) {
  const [shown] = useState(() => new Animated.Value(0));
  const [isDrawn, setDrawn] = useState(isShown);
  if (isShown && !isDrawn) setDrawn(true);

  useEffect(() => {
    if (!isDrawn) return undefined;
    const slide = Animated.timing(shown, {
      toValue: isShown ? 1 : 0,
      duration: isShown ? IN_MS : OUT_MS,
      delay: isShown ? delayMs : 0,
      easing: Easing.linear,
      // The previews draw in a browser, which has no such driver.
      useNativeDriver: !('document' in globalThis),
    });
    slide.start(({ finished }) => finished && setDrawn(isShown));
    return () => slide.stop();
  }, [shown, isShown, isDrawn, delayMs]);

  if (!isDrawn) return null;
  const shift = shown.interpolate({ inputRange: [0, 1], outputRange: [from === 'bottom' ? size : -size, 0] });
  const place =
    from === 'left'
      ? { width: size, transform: [{ translateX: shift }] }
      : { height: size, transform: [{ translateY: shift }] };
  return <Animated.View style={[styles.panel, styles[from], style, place]}>{children}</Animated.View>;
}

const styles = createStyles({
  panel: { position: 'absolute', backgroundColor: theme.book_bar_bg_theme, borderColor: theme.color_border },
  top: { top: 0, left: 0, right: 0, borderBottomWidth: 1 },
  bottom: { bottom: 0, left: 0, right: 0, borderTopWidth: 1 },
  left: { top: 0, bottom: 0, left: 0 },
});
