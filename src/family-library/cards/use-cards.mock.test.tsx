/*
 * Runs `useCards` against a mocked page service whose requests wait in `asked` until a test
 * answers or fails them, which puts the order of responses under the test's control. `open` mounts
 * the hook, answers its first load and visits some cards; `goTo` and `inView` then act on the hook
 * and read its latest state.
 */
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { getBookList } from '../services';
import { useCards } from './use-cards';
import { bookAt } from './window';

vi.mock('../services');

/**
 * Read when a request is answered, not when it is made, so a change also affects requests still
 * pending.
 */
let total: number;
/** The pending page requests. */
let asked: { pageNo: number; answer(): void; fail(): void }[];

beforeEach(() => {
  total = 50;
  asked = [];
  vi.mocked(getBookList).mockImplementation(
    ({ pageNo = 1 }) =>
      new Promise((resolve, reject) => {
        // Ids equal indexes in the library, so a book's id can be compared with the index asked
        // for. Page 2 of 25 books holds ids 15 to 24.
        const books = () =>
          Array.from({ length: total }, (_, id) => ({ id })).slice((pageNo - 1) * 15, pageNo * 15);
        asked.push({
          pageNo,
          // A page beyond the end reports a total of 0, the case in which `useCards` turns back to
          // page 1.
          answer: () => resolve({ data: books(), total: books().length ? total : 0 }),
          fail: () => reject(new Error('down')),
        });
      }),
  );
});

/** Resolves the requests in reverse order. */
const answer = (pages = asked.splice(0)) =>
  act(async () => pages.reduceRight((_, page) => page.answer(), undefined as void));

async function open(...visited: number[]) {
  const { result } = renderHook(() => useCards({ type: 'curUser' }));
  const goTo = (index: number) => act(() => result.current.goTo(index));
  await answer();
  for (const index of visited) {
    goTo(index);
    await answer();
  }
  const inView = () => {
    const { window, currentIndex, jumpTo } = result.current;
    return {
      counted: jumpTo ?? currentIndex,
      book: bookAt(window!, currentIndex)?.id,
      pages: window!.loadedPages,
    };
  };
  return { goTo, inView };
}

// The pages needed span three books either side. Of 16 books, index 11 reaches 14, still on page
// 1, but index 12 reaches 15 on page 2, so both pages are loaded.
test.each([
  { books: 15, visited: [], to: 14, loads: [], pages: [1] },
  { books: 16, visited: [], to: 11, loads: [], pages: [1] },
  { books: 16, visited: [], to: 12, loads: [1, 2], pages: [1, 2] },
  { books: 16, visited: [12], to: 15, loads: [], pages: [1, 2] },
  { books: 16, visited: [15], to: 14, loads: [], pages: [1, 2] },
  { books: 50, visited: [15], to: 40, loads: [3], pages: [3] },
  { books: 50, visited: [15], to: 44, loads: [3, 4], pages: [3, 4] },
  { books: 50, visited: [15], to: 46, loads: [3, 4], pages: [3, 4] },
  { books: 50, visited: [29], to: 27, loads: [], pages: [2, 3] },
  { books: 50, visited: [29], to: 17, loads: [1, 2], pages: [1, 2] },
])('$books books, from $visited to $to: loads $loads', async ({ books, visited, to, loads, pages }) => {
  total = books;
  const { goTo, inView } = await open(...visited);
  goTo(to);
  expect(asked.map(({ pageNo }) => pageNo)).toEqual(loads);
  await answer();
  expect(inView()).toEqual({ counted: to, book: to, pages });
});

test('a jump that fails falls back to the card in view, and can be made again', async () => {
  const { goTo, inView } = await open(5);
  goTo(44);
  // Index 44 needs pages 3 and 4. One failure is enough to reject the whole load, though page 3 is
  // never answered.
  await act(async () => asked.splice(0)[1]!.fail());
  expect(inView()).toEqual({ counted: 5, book: 5, pages: [1] });
  goTo(44);
  await answer();
  expect(inView()).toMatchObject({ counted: 44, book: 44 });
});

test('swipes go on during a load without repeating it, and overtake a jump', async () => {
  const { goTo, inView } = await open();
  goTo(40);
  const jump = asked.splice(0);
  // Card 12 is already loaded, so it shows at once and its request for pages 1 and 2 replaces the
  // jump's. Cards 13 and 14 need the same pages and ask for nothing new.
  for (const index of [12, 13, 14]) goTo(index);
  expect(asked).toHaveLength(2);
  await answer();
  // The jump's pages arrive last, but its request is no longer the latest, so they are dropped.
  await answer(jump);
  expect(inView()).toEqual({ counted: 14, book: 14, pages: [1, 2] });
});

test('a jump into a library that has shrunk ends on its last book', async () => {
  const { goTo, inView } = await open();
  total = 25;
  // Takes three loads: page 4 comes back empty with a total of 0, page 1 gives the new total of
  // 25, and page 2 holds the last book, index 24.
  goTo(49);
  await answer();
  await answer();
  await answer();
  expect(inView()).toEqual({ counted: 24, book: 24, pages: [2] });
});
