/*
 * Checks the limit and order of the search history: of eleven letters, a drops out when k is
 * saved, and the repeated c moves to the front.
 */
import { expect, it } from 'vitest';
import { readHistory, saveHistory } from './history';

it('ten searches are remembered, the newest first, each once, and no blanks', async () => {
  for (const words of [...'abcdefghijk', 'c', ' ']) await saveHistory('recent', words);
  await saveHistory('other', 'z');
  expect((await readHistory('recent')).map(({ key }) => key).join('')).toBe('ckjihgfedb');
});
