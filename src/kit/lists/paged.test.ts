import { describe, expect, it } from 'vitest';
import { Lines, Sizes, keysOf } from './lines';
import { loadPage, paged } from './paged';
import type { PagedEvent, PagedList } from './paged';
import { paging, pagingOf } from './paging';
import type { PagingEvent } from './paging';

const rows = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({ id: from + index }));
const first = rows(1, 10);
const second = [...first, ...rows(11, 20)];

describe('the rows of a paged list', () => {
  const ask = (id: number): PagedEvent<{ id: number }> => ({ type: 'ask', id });
  const answer = (id: number, oldList: typeof first, data: typeof first, total = 25) =>
    ({ type: 'answer', id, oldList, answer: { data, total } }) as const;

  it.each<[string, PagedEvent<{ id: number }>[], Partial<PagedList<{ id: number }>>]>([
    ['a first page', [ask(1), answer(1, [], first)], { data: first, total: 25, empty: false }],
    ['a second page', [ask(1), answer(1, first, rows(11, 20))], { data: second, empty: false }],
    ['no rows at all', [ask(1), answer(1, [], [], 0)], { data: [], total: 0, empty: true }],
    [
      'an answer that a refresh has overtaken',
      [ask(1), ask(2), answer(1, first, rows(11, 20)), answer(2, [], rows(31, 32), 2)],
      { data: rows(31, 32), total: 2 },
    ],
    [
      'a failure',
      [ask(1), answer(1, [], first), ask(2), { type: 'failure', id: 2 }],
      { data: first, failed: true },
    ],
    [
      'a failure that comes too late',
      [ask(1), ask(2), { type: 'failure', id: 1 }],
      { failed: false, asked: 2 },
    ],
    ['the next try', [ask(1), { type: 'failure', id: 1 }, ask(2)], { failed: false, asked: 2 }],
  ])('%s', (_case, events, expected) => {
    expect(events.reduce<PagedList<{ id: number }>>(paged, { data: [] })).toMatchObject(expected);
  });

  it('counts rows before the page where a request names no others', async () => {
    let list: PagedList<{ id: number }> = { data: second };
    const read = () => list;
    const write = (next: typeof list) => void (list = next);
    await loadPage({ afterId: 10 }, async () => ({ data: [{ id: 99 }], final: true }), read, write);
    expect(list).toMatchObject({ data: [...first, { id: 99 }], final: true });
  });
});

describe('the page that a list asks for next', () => {
  const ask = (page: number, oldList: readonly object[]): PagingEvent => ({ type: 'ask', page, oldList });
  const arrived = (list: readonly object[]): PagingEvent => ({ type: 'rows', rows: list, pageSize: 10 });
  const done: PagingEvent = { type: 'answer', last: false };
  const failure: PagingEvent = { type: 'failure' };

  it.each<[string, readonly object[], PagingEvent[], number]>([
    ['after a first page', first, [], 2],
    ['over rows that were loaded before', second, [], 3],
    ['after a second page', first, [ask(2, first), arrived(second), done], 3],
    ['after a page that failed', first, [ask(2, first), failure], 2],
    [
      'after a page with gaps',
      first,
      [
        ask(2, first),
        arrived(second.slice(0, 13)),
        done,
        ask(3, second.slice(0, 13)),
        arrived(second.slice(0, 17)),
      ],
      4,
    ],
    ['after a refresh', second, [ask(1, []), arrived(rows(31, 40)), done], 2],
    [
      'after its owner has started anew',
      first,
      [ask(2, first), arrived(second), done, arrived(rows(31, 40))],
      2,
    ],
  ])('%s', (_case, start, events, next) => {
    expect(events.reduce(paging, pagingOf(start, 10)).page + 1).toBe(next);
  });
});

describe('the lines of a list', () => {
  it('gives a row that came twice a key of its own', () => {
    expect(keysOf([{ id: 7 }, { id: 8 }, { id: 7 }, {}])).toEqual(['7', '8', '7#1', ':3:']);
  });

  it('finds the lines in a window from measured and guessed sizes', () => {
    const sizes = new Sizes();
    const lines = new Lines(keysOf(rows(1, 100)), sizes);
    sizes.set('1', 100);
    sizes.set('3', 300);
    expect([lines.between(0, 0), lines.between(150, 550), lines.between(1e6, 2e6)]).toEqual([
      [0, 1],
      [1, 4],
      [99, 100],
    ]);
    expect(lines.room(0, 100)).toBe(10_200);
  });
});
