/*
 * Runs `loadPage` against a server in memory, once for each way of paging, and checks the keys and
 * offsets of list lines. A test changes the server's rows through the arrays it passed in, and the
 * stored list through `state.list`, which `loadPage` reads and writes. Steps are awaited in turn,
 * except where a request is to be overtaken.
 */
import { describe, expect, it } from 'vitest';
import { Lines, Sizes, keysOf } from './lines';
import { loadPage } from './paged';
import { noRows, withoutRows } from './rows';
import type { PagedList, PageQuery, PageRequest } from './paged';

type Row = { id: number };
const rows = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({ id: from + index }));

describe.each(['number', 'offset'] as const)('paging by %s', (by) => {
  function shop(tabs: Record<string, (Row | null)[]>, reloadAsOnePage = false) {
    const state = { list: noRows as PagedList<Row>, gate: Promise.resolve(), sizes: [] as number[] };
    const fetch = async ({ tab, pageNo = 1, pageSize, afterId }: { tab: string } & PageQuery) => {
      state.sizes.push(pageSize);
      // The gate is read as the request starts, so a test can swap it later without affecting
      // requests that already wait.
      await state.gate;
      // A start that isn't a multiple of the page size would show here: 17 / 10 + 1 asks for page
      // 2.7.
      if (!Number.isInteger(pageNo)) throw new Error(`no page ${pageNo}`);
      const start = afterId ?? (pageNo - 1) * pageSize;
      // The clone gives new objects, as a parsed response would, so a later `toBe` passes only if
      // `loadPage` reused the old row. `total` counts null rows too.
      return structuredClone({ data: tabs[tab]!.slice(start, start + pageSize), total: tabs[tab]!.length });
    };
    const load = (request: PageRequest<{ tab: string }>) =>
      loadPage(request, {
        fetch,
        by,
        reloadAsOnePage,
        read: () => state.list,
        write: (list) => void (state.list = list),
      });
    return { state, load, next: () => load({ tab: 'a', page: 'next' }) };
  }

  it('drops null rows and still finds the next page', async () => {
    const { state, next } = shop({ a: [...rows(1, 4), null, ...rows(5, 24)] });
    // The 25 slots fill three pages; the fourth call returns at once, as the list is final.
    for (let page = 0; page < 4; page++) await next();
    expect(state.list).toMatchObject({ data: rows(1, 24), total: 25, final: true });
  });

  it.each([
    ['one row', rows(1, 35), [3]],
    ['more than a page', rows(1, 35), rows(2, 14).map(({ id }) => id)],
    ['a row above a null row', [...rows(1, 4), null, ...rows(5, 34)], [3]],
  ])('misses no row and repeats none after a deletion: %s', async (_name, all, goneIds) => {
    const tabs = { a: all };
    const { state, next } = shop(tabs);
    for (let page = 0; page < 2; page++) await next();
    const isGone = (row: Row | null) => !!row && goneIds.includes(row.id);
    tabs.a = all.filter((row) => !isGone(row));
    state.list = withoutRows(state.list, isGone);
    expect(state.list.total).toBe(tabs.a.length);
    // In the first case 19 rows remain. By number, page 2 is fetched again and its first 9 rows
    // are skipped, so the loads end at 20, 30 and 34 rows.
    for (let page = 0; page < 3; page++) await next();
    expect(state.list).toMatchObject({ data: tabs.a.filter(Boolean), final: true });
  });

  it('reloads from the right row after a deletion above a null row', async () => {
    const a = [...rows(1, 4), null, ...rows(5, 24)];
    const { state, load, next } = shop({ a });
    await next();
    a.splice(0, 3);
    state.list = withoutRows(state.list, ({ id }) => id <= 3);
    // The gap has moved from 4 to 1 and counts as a slot, so keeping 2 rows starts at offset 3.
    // Offset 2 would bring row 5 twice.
    await load({ tab: 'a', afterId: 2 });
    expect(state.list.data.slice(0, 5)).toEqual(rows(4, 8));
  });

  it('a page that was on its way brings no deleted row back', async () => {
    const { state, load, next } = shop({ a: rows(1, 5) });
    await next();
    const reloading = load({ tab: 'a' });
    // This clears `requestId`, so the answer, which still has row 3, is dropped.
    state.list = withoutRows(state.list, ({ id }) => id === 3);
    await reloading;
    expect(state.list.data).not.toContainEqual({ id: 3 });
  });

  it('can reload three pages as one, and goes on with the fourth', async () => {
    const { state, load, next } = shop({ a: rows(1, 45) }, true);
    for (let page = 0; page < 3; page++) await next();
    await load({ tab: 'a' });
    await next();
    expect(state.sizes).toEqual([10, 10, 10, 30, 10]);
    expect(state.list).toMatchObject({ data: rows(1, 40), final: false });
  });

  it('reloads in place, and keeps the rows that are the same', async () => {
    const a = rows(1, 45);
    const { state, load, next } = shop({ a });
    for (let page = 0; page < 3; page++) await next();
    const shown = state.list.data;
    a[1] = { id: 102 };
    await load({ tab: 'a' });
    expect(state.list.data).toEqual(a.slice(0, 30));
    expect(state.list.data[29]).toBe(shown[29]);
    a[0] = { id: 101 };
    a[13] = { id: 114 };
    await load({ tab: 'a', afterId: 12 });
    // Row 101 is among the 12 kept rows, so it isn't fetched. The reload ends at 22 rows by offset
    // and at 30 by number, so only 22 are compared.
    expect(state.list.data.slice(0, 22)).toEqual([{ id: 1 }, ...a.slice(1, 22)]);
  });

  it('never joins the rows of two queries: not after a failure, not by a late answer', async () => {
    const { state, load, next } = shop({ a: rows(1, 25), b: rows(31, 55) });
    await next();
    let answerLate!: () => void;
    state.gate = new Promise((resolve) => (answerLate = resolve));
    const late = next();
    state.gate = Promise.reject(new Error('offline'));
    await expect(load({ tab: 'b', afterId: 5 })).rejects.toThrow('offline');
    expect(state.list.data).toEqual([]);
    state.gate = Promise.resolve();
    await load({ tab: 'b', page: 'next' });
    // By now the list's `requestId` is no longer that of `late`, so its answer is dropped.
    answerLate();
    await late;
    expect(state.list.data).toEqual(rows(31, 40));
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
