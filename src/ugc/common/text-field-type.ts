import type { TextInput } from 'react-native';

export interface Selection {
  start: number;
  end: number;
}

export interface TextField {
  /** Makes a field of several lines as high as its text. */
  fit(input: TextInput): void;
  placeCaret(input: TextInput, at: number): void;
  /** Nothing where only the field's events tell it. */
  selectionOf(input: TextInput): Selection | undefined;
}
