/*
 * Runs the cascade functions in the order the picker uses them, open, turn, then fill, against a
 * small fake region tree.
 */
import { expect, test, vi } from 'vitest';
import { fillCascade, namesIn, openCascade, turnWheel } from './cascade';

/**
 * Children by parent id. An id without an entry, such as 540102, has no subdivisions, which ends
 * the filling there.
 */
const parts: Record<string, string[]> = {
  1: ['11', '54'],
  11: ['1101'],
  1101: ['110101', '110105'],
  54: ['5401', '5402'],
  5401: ['540102'],
};
const fetch = vi.fn(async (id: string) =>
  (parts[id] ?? []).map((value) => ({ value, label: `区${value}`, level: 1 })),
);
const open = () => openCascade(['11', '1101', '110105', ''], fetch);

test('a new province is never seen with the old city, and fills the levels below with their first', async () => {
  const turned = turnWheel(await open(), 0, '54');
  expect(turned).toMatchObject({ ids: ['54', '', '', ''], lists: [{ length: 2 }, [], [], []] });
  const filled = await fillCascade(turned, 0, fetch);
  expect(filled.ids).toEqual(['54', '5401', '540102', '']);
  expect(namesIn(filled)).toEqual(['区54', '区5401', '区540102', '']);
  // The lower levels stay empty until their new options have loaded.
  expect(turned.ids).toEqual(['54', '', '', '']);
});

test('the last wheel needs nothing from the server', async () => {
  const cascade = await open();
  // Opening has already fetched four lists, one per level, so the count must restart before the
  // turn is checked.
  fetch.mockClear();
  const turned = await fillCascade(turnWheel(cascade, 3, 'x'), 3, fetch);
  expect(turned.ids).toEqual(['11', '1101', '110105', 'x']);
  expect(fetch).not.toHaveBeenCalled();
});
