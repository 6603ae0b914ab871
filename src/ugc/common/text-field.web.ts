import type { TextField } from './text-field-type';

const areaOf = (input: object) => input as HTMLTextAreaElement;

export const textField: TextField = {
  fit(input) {
    const area = areaOf(input);
    const frame = area.parentElement!;
    // The frame holds the height while the field is measured, or the page around it would scroll.
    frame.style.minHeight = `${frame.offsetHeight}px`;
    area.style.height = '0';
    area.style.height = `${area.scrollHeight}px`;
    frame.style.minHeight = '';
  },
  placeCaret: (input, at) => areaOf(input).setSelectionRange(at, at),
  // No event follows the caret through an input method's composition.
  selectionOf: (input) => ({ start: areaOf(input).selectionStart, end: areaOf(input).selectionEnd }),
};
