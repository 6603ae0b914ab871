import type { SearchItem } from './records';

/** The server puts `<em>` around the words that it has found in a name. */
export const withoutMarks = (name: string) => name.replaceAll(/<\/?em>/g, '');

export const plainNameOf = ({ name, itemName }: SearchItem) => withoutMarks(name ?? itemName ?? '');
