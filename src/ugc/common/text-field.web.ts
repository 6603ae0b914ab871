import type { TextField } from './text-field-type';

export const textField: TextField = {
  fit(input) {
    const area = input as unknown as HTMLTextAreaElement;
    const frame = area.parentElement!;
    // The frame holds the height while the field is measured, or the page around it would scroll.
    frame.style.minHeight = `${frame.offsetHeight}px`;
    area.style.height = '0';
    area.style.height = `${area.scrollHeight}px`;
    frame.style.minHeight = '';
  },
  placeCaret: (input, at) => (input as unknown as HTMLTextAreaElement).setSelectionRange(at, at),
};
