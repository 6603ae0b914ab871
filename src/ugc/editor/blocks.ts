import { lastOf } from '../../base/arrays';
import type { Selection } from '../common/text-field-type';
import { textBlock, type Block } from './form';

/** The new body, and the text block and caret position to focus. */
export interface BodyChange {
  content: Block[];
  focus: { id: string; caret: number };
}

/** Inserts pictures at the caret, splitting the text there. */
export function withPictures(
  blocks: readonly Block[],
  editingId: string,
  { start, end }: Selection,
  pictures: readonly Block[],
): BodyChange {
  const at = blocks.findIndex(({ id }) => id === editingId);
  const block = blocks[at]!;
  const [before, after] = [blocks.slice(0, at), blocks.slice(at + 1)];
  const [head, tail] = [block.data.slice(0, start), block.data.slice(end)];
  if (!head) return { content: [...before, ...pictures, block, ...after], focus: { id: block.id, caret: 0 } };
  if (!tail) {
    const rest = after.length ? after : [textBlock()];
    return { content: [...before, block, ...pictures, ...rest], focus: { id: lastOf(rest)!.id, caret: 0 } };
  }
  const second = textBlock(tail);
  return {
    content: [...before, { ...block, data: head }, ...pictures, second, ...after],
    focus: { id: second.id, caret: 0 },
  };
}

/** Backspace at the start of a text block merges it with the previous block, unless that is a picture. */
export function joinedToPrevious(blocks: readonly Block[], id: string): BodyChange | undefined {
  const at = blocks.findIndex((block) => block.id === id);
  const previous = blocks[at - 1];
  if (previous?.type !== 'text') return undefined;
  const joined = { ...previous, data: previous.data + blocks[at]!.data };
  return {
    content: [...blocks.slice(0, at - 1), joined, ...blocks.slice(at + 1)],
    focus: { id: previous.id, caret: previous.data.length },
  };
}
