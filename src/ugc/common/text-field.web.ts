import type { TextField } from './text-field-type';

const areaOf = (input: object) => input as HTMLTextAreaElement;

export const textField: TextField = {
  fit(input) {
    const area = areaOf(input);
    const frame = area.parentElement!;
    // Fix the frame's height while measuring the field, or the page would scroll.
    frame.style.minHeight = `${frame.offsetHeight}px`;
    area.style.height = '0';
    area.style.height = `${area.scrollHeight}px`;
    frame.style.minHeight = '';
  },
  placeCaret: (input, at) => areaOf(input).setSelectionRange(at, at),
  // Read from the DOM: no selection event fires during IME composition.
  selectionOf: (input) => ({ start: areaOf(input).selectionStart, end: areaOf(input).selectionEnd }),
};
