import type { ViewProps } from 'react-native';

/** What a slider hears of fingers, keys and assistive tech. */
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
  /** By single steps, or by twentieths of the whole. Infinity is the end. */
  move(count: number, unit: 'step' | 'stride'): void;
}

export type UseSliderInput = (input: SliderInput) => ViewProps;
