import { rowsOf } from '../base/arrays';
// oxlint-disable-next-line walls/imports -- the stand-in uses this file, too, and can't load the hub
import { safeJsonParse } from '../base/text';
import type { PostContentBlock } from './records';

/** Unicode classes digits, "#", "*", ©, ® and ™ as emoji; here they count only if an emoji selector follows. */
export const hasEmoji = (text: string) => /[^\P{Emoji}\d#*©®™]|\uFE0F|\u20E3/u.test(text);

/** Formats a count of likes or comments. Returns `none` for 0. */
export function countText(count: number | undefined, none: string) {
  if (!count || count < 0) return none;
  return count > 999 ? '999+' : String(count);
}

/** Parses the blocks of a post's body, dropping invalid ones. */
export function blocksOf(content: string | null | undefined): PostContentBlock[] {
  const blocks = safeJsonParse<(PostContentBlock | null)[] | null>(content ?? '');
  return rowsOf(blocks).flatMap((block) =>
    typeof block.data === 'string' && (block.type === 'text' || block.type === 'image')
      ? [{ type: block.type, data: block.data }]
      : [],
  );
}

export const textOf = (blocks: readonly PostContentBlock[]) =>
  blocks.map(({ type, data }) => (type === 'text' ? data : '')).join('');

export const picturesOf = (blocks: readonly PostContentBlock[]) =>
  blocks.filter(({ type }) => type === 'image').map(({ data }) => data);

/** The excerpt and pictures that lists show for a post. */
export const summaryOf = (blocks: readonly PostContentBlock[]) => ({
  brief: textOf(blocks)
    .replace(/[\n\r]/g, ' ')
    .slice(0, 80),
  imageUrl: picturesOf(blocks).slice(0, 3).join(','),
});
