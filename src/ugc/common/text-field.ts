import type { TextField } from './text-field-type';

export const textField: TextField = {
  // A phone's field grows by itself.
  fit() {},
  placeCaret: (input, at) => input.setSelection(at, at),
  selectionOf: () => undefined,
};
