import { expect, test, vi } from 'vitest';
import { createDatabase } from './engine';

interface Note {
  id: string;
  title: string;
  pages: number;
  place?: string;
}

async function start(texts: Record<string, string> = {}) {
  const database = createDatabase('test', 1, {
    getItem: async (key) => texts[key] ?? null,
    getItems: async () => texts,
    setItem: async (key, text) => void (texts[key] = text),
    removeItem: async (key) => void delete texts[key],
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
  const failing = () => {
    notes.remove('a');
    notes.put({ id: 'c' });
  };
  expect(() => database.write(failing)).toThrow('Note.title');
  expect(notes.all().map((note) => note.id)).toEqual(['a', 'b']);
  expect(listener).toHaveBeenCalledOnce();
});

test('a damaged table opens empty', async () => {
  vi.spyOn(console, 'warn').mockImplementationOnce(() => undefined);
  expect((await start({ 'test/Note': '{"rows":[{"id"' })).notes.all()).toEqual([]);
});
