/*
 * Turns a press on a native control into one tap that runs the caller's handler and then opens the
 * link. Each layout is measured to decide how far the touch area must reach beyond the visible
 * box, and the result is kept in state for the next render. A shielded press stops before the tap
 * begins, so it isn't counted either.
 */
import { useState } from 'react';
import { Pressable as NativePressable } from 'react-native';
import type { LayoutChangeEvent } from 'react-native';
import { isShielded } from '../host/shield';
import { theme } from '../theme';
import type { PressableProps } from './pressable-props';
import { runAsTap } from './tap';

const pressedLooks = {
  fade: { opacity: 0.6 },
  shade: { backgroundColor: theme.fill_tap },
  none: undefined,
};

/** The base of all pressable controls. A control less than 44 high gets a hit slop above and below. */
export function Pressable({
  role = 'link',
  link,
  onPress,
  name,
  namedByContent: _inBrowsers,
  disabled,
  checked,
  selected,
  expanded,
  feedback = 'fade',
  tight,
  style,
  onLayout,
  ...rest
}: PressableProps) {
  const [reach, setReach] = useState(0);
  const measure = (event: LayoutChangeEvent) => {
    // The shortfall is split between top and bottom, at most 8 each. With a touch height of 44, a
    // control 30 high gets 7 on both sides, one 20 high gets 8 instead of 12, and one 50 high gets
    // none.
    const missing = theme.touch_height - event.nativeEvent.layout.height;
    setReach(Math.min(8, Math.max(0, missing / 2)));
    onLayout?.(event);
  };
  return (
    <NativePressable
      {...rest}
      role={role}
      onPress={() =>
        isShielded() ||
        runAsTap(() => {
          onPress?.();
          link?.open();
        })
      }
      aria-label={name}
      aria-disabled={disabled}
      aria-checked={checked}
      aria-selected={selected}
      aria-expanded={expanded}
      disabled={disabled}
      hitSlop={reach ? { top: reach, bottom: reach } : undefined}
      onLayout={tight ? onLayout : measure}
      style={({ pressed }) => [style, pressed && pressedLooks[feedback]]}
    />
  );
}
