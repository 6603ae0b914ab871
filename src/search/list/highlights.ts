import type { SearchItem } from './records';

/** The server wraps the matched words of a name in `<em>`. */
export const stripHighlights = (name: string) => name.replaceAll(/<\/?em>/g, '');

export const plainNameOf = ({ name, itemName }: SearchItem) => stripHighlights(name ?? itemName ?? '');
