import type { TextInput } from 'react-native';

export interface Selection {
  start: number;
  end: number;
}

export interface TextField {
  /** Resizes a multiline field to fit its text. */
  fit(input: TextInput): void;
  placeCaret(input: TextInput, at: number): void;
  /** Undefined where the selection is available only from the field's events. */
  selectionOf(input: TextInput): Selection | undefined;
}
