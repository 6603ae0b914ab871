import type { ViewProps } from 'react-native';

/** The values and callbacks that a slider's touch, keyboard and accessibility handlers use. */
export interface SliderInput {
  name: string;
  min: number;
  max: number;
  value: number;
  text: string | undefined;
  disabled: boolean;
  /** `x` is measured from the slider's left edge. */
  drag(x: number, width: number): void;
  release(): void;
  cancel(): void;
  /** Moves by `count` steps, or strides of a twentieth of the range. Infinity moves to the end. */
  move(count: number, unit: 'step' | 'stride'): void;
}

export type UseSliderInput = (input: SliderInput) => ViewProps;
