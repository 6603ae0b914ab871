import { useRef } from 'react';
import type { UseSliderInput } from './slider-input';

export const useSliderInput: UseSliderInput = ({ name, min, max, value, text, disabled, ...input }) => {
  const frame = useRef({ left: 0, width: 0 });
  return {
    accessible: true,
    role: 'slider',
    accessibilityLabel: name,
    accessibilityState: { disabled },
    // The native accessibility API accepts only integers.
    accessibilityValue: { min: 0, max: 100, now: Math.round(((value - min) / (max - min || 1)) * 100), text },
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction({ nativeEvent }) {
      if (!disabled) input.move(nativeEvent.actionName === 'increment' ? 1 : -1, 'stride');
    },
    onLayout({ nativeEvent }) {
      frame.current.width = nativeEvent.layout.width;
    },
    onStartShouldSetResponder: () => !disabled,
    onResponderTerminationRequest: () => false,
    onResponderGrant({ nativeEvent: { pageX, locationX } }) {
      // `locationX` is reliable only while the finger is on the slider.
      frame.current.left = pageX - locationX;
      input.drag(locationX, frame.current.width);
      // Keeps Android's scroll views from taking over the gesture.
      return true;
    },
    onResponderMove: ({ nativeEvent }) =>
      input.drag(nativeEvent.pageX - frame.current.left, frame.current.width),
    onResponderRelease: input.release,
    onResponderTerminate: input.cancel,
  };
};
