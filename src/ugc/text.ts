import { safeJsonParse } from '../base/text';
import type { PostContentBlock } from './records';

/** Unicode counts digits, "#", "*" and the trade marks as emoji; here they are text unless a selector follows. */
export const hasEmoji = (text: string) => /[^\P{Emoji}\d#*©®™]|\uFE0F|\u20E3/u.test(text);

/** A count of likes or comments; `none` stands for 0. */
export function countText(count: number | undefined, none: string) {
  if (!count || count < 0) return none;
  return count > 999 ? '999+' : String(count);
}

/** The blocks of a post's body. What can't be read is left out. */
export function blocksOf(content: string | null | undefined): PostContentBlock[] {
  const blocks = safeJsonParse<(PostContentBlock | null)[] | null>(content ?? '');
  if (!Array.isArray(blocks)) return [];
  return blocks.flatMap((block) =>
    typeof block?.data === 'string' && (block.type === 'text' || block.type === 'image')
      ? [{ type: block.type, data: block.data }]
      : [],
  );
}

export const textOf = (blocks: readonly PostContentBlock[]) =>
  blocks.map(({ type, data }) => (type === 'text' ? data : '')).join('');

export const picturesOf = (blocks: readonly PostContentBlock[]) =>
  blocks.filter(({ type }) => type === 'image').map(({ data }) => data);

/** What lists show of a body. */
export const summaryOf = (blocks: readonly PostContentBlock[]) => ({
  brief: textOf(blocks)
    .replace(/[\n\r]/g, ' ')
    .slice(0, 80),
  imageUrl: picturesOf(blocks).slice(0, 3).join(','),
});
