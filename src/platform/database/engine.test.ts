/*
 * Tests the database against a plain object that stands for the device's storage. `start` opens a
 * database on such an object, and starting another on the same `texts` acts as a restart of the
 * app, showing what was really saved. Writes reach the tables at once but the device later, so the
 * tests await `saved` before they look at `texts` or restart. A `fail` that throws plays a full
 * device or an app that ended midway.
 */
import { expect, test, vi } from 'vitest';
import { createDatabase } from './engine';

interface Note {
  id: string;
  title: string;
  pages: number;
  place?: string;
}

/** `fail` is called before each write to the device, and may throw. */
async function start(texts: Record<string, string> = {}, fail = () => {}) {
  const database = createDatabase('test', 1, {
    getItem: async (key) => texts[key] ?? null,
    getItems: async (keys) => Object.fromEntries(keys.map((key) => [key, texts[key] ?? null])),
    async setItem(key, text) {
      fail();
      texts[key] = text;
    },
    async removeItem(key) {
      fail();
      delete texts[key];
    },
  });
  const notes = database.table<Note, 'id'>({
    name: 'Note',
    primaryKey: 'id',
    fields: { id: 'required', title: 'required', pages: { default: 1 }, place: 'optional' },
  });
  await database.open();
  return { database, notes, texts };
}

test('a write changes only the known fields that it carries, and outlives a restart', async () => {
  const { database, notes, texts } = await start();
  notes.put({ id: 'a', title: 'first', place: 'desk', ...{ unknown: true } });
  // Zero is a value and replaces the default 1, whereas undefined counts as not given, so `place`
  // stays `desk`.
  notes.put({ id: 'a', pages: 0, place: undefined });
  notes.update({ id: 'b', title: 'not stored' });
  await database.saved();
  expect((await start(texts)).notes.all()).toEqual([{ id: 'a', title: 'first', pages: 0, place: 'desk' }]);
});

test('a transaction is heard of once, and not at all when it fails', async () => {
  const { database, notes } = await start();
  const listener = vi.fn();
  notes.subscribe(listener);
  database.write(() => ['a', 'b'].map((id) => notes.put({ id, title: id })));
  // The removal succeeds before the missing title throws, so the rollback has to bring `a` back.
  const failing = () => {
    notes.remove('a');
    notes.put({ id: 'c' });
  };
  expect(() => database.write(failing)).toThrow('Note.title');
  expect(notes.all().map((note) => note.id)).toEqual(['a', 'b']);
  // The one call is for the first transaction, which put two rows. The listener was added after
  // opening, so it missed the notification for loading.
  expect(listener).toHaveBeenCalledOnce();
});

test('each row is an entry of its own, and a damaged one costs no other', async () => {
  const { database, notes, texts } = await start();
  database.write(() => ['c', 'b', 'a', 'd'].map((id) => notes.put({ id, title: id })));
  notes.remove('d');
  // Writing to an existing key keeps its place in the order, so `c` still comes first after the
  // restart.
  notes.put({ id: 'c', pages: 2 });
  await database.saved();
  expect(Object.keys(texts).sort()).toEqual(['test/Note', 'test/Note/a', 'test/Note/b', 'test/Note/c']);
  // Text cut off in the middle doesn't parse; the row is dropped with a warning, although the list
  // still names it.
  texts['test/Note/b'] = '{"row":{"id"';
  vi.spyOn(console, 'warn').mockImplementationOnce(() => undefined);
  expect((await start(texts)).notes.all().map(({ id, pages }) => [id, pages])).toEqual([
    ['c', 2],
    ['a', 1],
  ]);
});

test('what a full device refuses is saved with the next write', async () => {
  let isFull = true;
  vi.spyOn(console, 'warn').mockImplementationOnce(() => undefined);
  const { database, notes, texts } = await start({}, () => {
    if (isFull) throw new Error('no room');
  });
  notes.put({ id: 'a', title: 'a' });
  // Resolves despite the refused write, because a failed save is only logged. Row `a` still counts
  // as unsaved, so the save for `b` writes both.
  await database.saved();
  isFull = false;
  notes.put({ id: 'b', title: 'b' });
  await database.saved();
  expect((await start(texts)).notes.all()).toHaveLength(2);
});

test.each([0, 1, 3, 4])(
  'a table that was saved as one text is moved, even if the app ends after %i writes',
  async (writes) => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const row = (id: string) => ({ id, title: id, pages: 1 });
    const texts: Record<string, string> = {
      'test/Note': JSON.stringify({ version: 1, rows: ['b', 'c', 'a'].map(row) }),
    };
    // The move takes four writes: three rows, then the list. Ending after 0, 1 or 3 leaves the old
    // text in place, so the next start moves the table again; after 4 the move is complete.
    let left = writes;
    const first = await start(texts, () => {
      if (left-- <= 0) throw new Error('the app has ended');
    });
    expect(first.notes.all()).toHaveLength(3);
    await first.database.saved();
    const { database, notes } = await start(texts);
    notes.update({ id: 'b', pages: 9 });
    notes.remove('c');
    await database.saved();
    expect((await start(texts)).notes.all()).toEqual([{ ...row('b'), pages: 9 }, row('a')]);
    // The entry of the removed `c` must be gone too, wherever the first move stopped.
    expect(Object.keys(texts).sort()).toEqual(['test/Note', 'test/Note/a', 'test/Note/b']);
    vi.restoreAllMocks();
  },
);
