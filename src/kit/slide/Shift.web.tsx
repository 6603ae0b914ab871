import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { ShiftProps } from './shift-props';

export function Shift({ isShown, x, y, durationMs, delayMs, style, children }: ShiftProps) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const move = (view.current as unknown as HTMLElement).animate(
      { transform: [`translate(${x}px, ${y}px)`, 'none'] },
      { duration: durationMs, delay: delayMs, direction: isShown ? 'normal' : 'reverse', fill: 'both' },
    );
    return () => move.cancel();
  }, [isShown, x, y, durationMs, delayMs]);
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
}
