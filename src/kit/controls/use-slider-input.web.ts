import type { KeyboardEvent, PointerEvent, SyntheticEvent } from 'react';
import type { ViewProps } from 'react-native';
import type { SliderInput, UseSliderInput } from './slider-input';

const keys: Record<string, Parameters<SliderInput['move']>> = {
  ArrowLeft: [-1, 'step'],
  ArrowDown: [-1, 'step'],
  ArrowRight: [1, 'step'],
  ArrowUp: [1, 'step'],
  PageDown: [-1, 'stride'],
  PageUp: [1, 'stride'],
  Home: [-Infinity, 'step'],
  End: [Infinity, 'step'],
};
/** Stops propagation: a player or a book page around the slider has its own tap and swipe handlers. */
const stop = (event: SyntheticEvent) => event.stopPropagation();

export const useSliderInput: UseSliderInput = ({ name, min, max, value, text, disabled, ...input }) => {
  const drag = ({ currentTarget, clientX }: PointerEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect();
    input.drag(clientX - left, width);
  };
  const handlers = {
    style: { touchAction: 'none', cursor: 'pointer', userSelect: 'none' },
    onPointerDown(event: PointerEvent) {
      if (event.button) return;
      stop(event);
      event.currentTarget.setPointerCapture(event.pointerId);
      drag(event);
    },
    onPointerMove(event: PointerEvent) {
      if (event.currentTarget.hasPointerCapture(event.pointerId)) drag(event);
    },
    onPointerUp: input.release,
    onPointerCancel: input.cancel,
    onTouchStart: stop,
    onClick: stop,
    onKeyDown(event: KeyboardEvent) {
      const move = keys[event.key];
      if (!move) return;
      event.preventDefault();
      stop(event);
      input.move(...move);
    },
  };
  // On the web, View takes DOM props that React Native's types don't list.
  return {
    role: 'slider',
    tabIndex: disabled ? -1 : 0,
    'aria-label': name,
    'aria-disabled': disabled || undefined,
    'aria-valuemin': min,
    'aria-valuemax': max,
    'aria-valuenow': value,
    'aria-valuetext': text,
    ...(!disabled && handlers),
  } as unknown as ViewProps;
};
