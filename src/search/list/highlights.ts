import type { SearchItem } from './records';

/** The server puts `<em>` around the words that it has found in a name. */
export const stripHighlights = (name: string) => name.replaceAll(/<\/?em>/g, '');

export const plainNameOf = ({ name, itemName }: SearchItem) => stripHighlights(name ?? itemName ?? '');
