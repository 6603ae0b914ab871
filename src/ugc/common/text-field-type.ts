import type { TextInput } from 'react-native';

export interface TextField {
  /** Makes a field of several lines as high as its text. */
  fit(input: TextInput): void;
  placeCaret(input: TextInput, at: number): void;
}
