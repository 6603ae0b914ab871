/*
 * Checks the paged lists by what they show and which pages they ask for. Most tests join
 * `usePagedList` to `Pagination` in a small screen, feed it scripted answers, then compare the
 * visible texts with the recorded requests. The first group runs once with rows kept by the hook
 * and once with rows kept in outside state that `loadPage` writes. Later tests use the hook or
 * `ListView` alone. Renders and answers that set off promises are awaited inside `act`, so the
 * follow-up requests have run before the assertions.
 */
import { createContext, use, useRef, useState } from 'react';
import { Text } from 'react-native';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Freeze } from '../../app/navigation/Freeze';
import { runAsTap } from '../basics/tap';
import { isShielded } from '../host/shield';
import { ShellContext, fallbackShell } from '../shell';
import { ListView } from './ListView';
import { loadPage } from './paged';
import { noRows } from './rows';
import type { PagedList, PageQuery } from './paged';
import { Pagination } from './Pagination';
import { usePagedList } from './use-paged-list';

interface Row {
  id: number;
}
const renderRow = ({ id }: Row) => <Text>行{id}</Text>;
/**
 * Ids tell page and place: `page(2)` gives 200 to 209, `page(3, 5)` gives 300 to 304. They stay
 * unique across pages as long as a page has at most 100 rows.
 */
const page = (no: number, length = 10) => Array.from({ length }, (_, index) => ({ id: no * 100 + index }));

// A viewport taller than any page, so that the end of the list is always in reach.
beforeEach(() => void vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800));
// Also undoes the spies that single tests set on `scrollTo` and `console.error`.
afterEach(() => void vi.restoreAllMocks());

/**
 * Keyed by tab and page number, so `a2` is the second page of tab `a`. An array is served as the
 * page, an `Error` is thrown, and `'never'` leaves the request pending.
 */
type Answers = Record<string, (Row | null)[] | Error | 'never'>;
type Fetch = (query: { tab: string } & PageQuery) => Promise<{ data: (Row | null)[]; total: number }>;

const useOwnRows = (fetch: Fetch, tab: string) => usePagedList(fetch, { tab });
/**
 * `kept` changes in the same step as the state is set, because the `dataList` of a closure stays
 * old until the next draw. `read` therefore gives `loadPage` what the last `write` left, even if
 * no draw came between.
 */
function useModelRows(fetch: Fetch, tab: string) {
  const [dataList, setDataList] = useState<PagedList<Row>>(noRows);
  const kept = useRef(dataList);
  const write = (list: PagedList<Row>) => setDataList((kept.current = list));
  return usePagedList(
    {
      dataList,
      // Like a real effect, this starts asynchronously after the dispatch.
      getData: (request) =>
        Promise.resolve().then(() => loadPage(request, { fetch, read: () => kept.current, write })),
    },
    { tab },
  );
}

describe.each([
  ['the screen', useOwnRows],
  ['a model', useModelRows],
])('rows kept by %s', (_place, useRows) => {
  // Answers are looked up when a request runs, so a test can replace an entry and have the retry
  // receive the new one. `show` draws the same `Screen` type again, so a new tab reaches the
  // mounted list as a changed query and not as a fresh mount.
  async function open(answers: Answers, total: number) {
    const asked: string[] = [];
    const fetch: Fetch = async ({ tab, pageNo }) => {
      asked.push(`${tab}${pageNo}`);
      const answer = answers[`${tab}${pageNo}`]!;
      if (answer instanceof Error) throw answer;
      return answer === 'never' ? new Promise(() => {}) : { data: answer, total };
    };
    const Screen = ({ tab }: { tab: string }) => (
      <Pagination list={useRows(fetch, tab)} renderRow={renderRow} emptyText="暂无商品" />
    );
    const view = await act(async () => render(<Screen tab="a" />));
    return { asked, show: (tab: string) => act(async () => view.rerender(<Screen tab={tab} />)) };
  }
  const press = (text: string) => act(async () => fireEvent.click(screen.getByText(text)));

  // The first page offers nothing to draw, yet the second must still be asked for. The closing
  // text depends on `final`, so it proves that the list knows `a3` was the last page.
  it('asks for page after page until the last one, also past a page of null rows', async () => {
    const { asked } = await open({ a1: [null], a2: page(2), a3: page(3, 5) }, 25);
    expect(asked).toEqual(['a1', 'a2', 'a3']);
    expect(screen.getByText('没有更多啦')).toBeTruthy();
  });

  // The failure of a later page belongs in the footer, below `行100`. A second `a1` among the
  // requests would mean that the list had started over.
  it('keeps the rows after a failed page and asks for the same one again', async () => {
    const answers: Answers = { a1: page(1), a2: new Error('offline') };
    const { asked } = await open(answers, 20);
    expect(screen.getByText('行100')).toBeTruthy();
    answers['a2'] = page(2);
    await press('加载失败，点击重试');
    expect(asked).toEqual(['a1', 'a2', 'a2']);
    expect(screen.getByText('没有更多啦')).toBeTruthy();
  });

  it('shows of a new query that it loads, failed or is empty, and never the former rows', async () => {
    const answers: Answers = { a1: page(1), b1: 'never', c1: new Error('offline') };
    const { asked, show } = await open(answers, 10);
    // One text each for the rows, the loading, the failure and the empty view. Comparing the whole
    // filtered array also proves that the other three are absent.
    const shown = () =>
      ['行100', '加载中', '重新加载', '暂无商品'].filter((text) => screen.queryByText(text));
    await show('b');
    expect(shown()).toEqual(['加载中']);
    // The request of tab `b` is still pending here, so the new query must go ahead without waiting
    // for it.
    await show('c');
    expect(shown()).toEqual(['重新加载']);
    answers['c1'] = [];
    await press('重新加载');
    expect(shown()).toEqual(['暂无商品']);
    expect(asked).toEqual(['a1', 'b1', 'c1', 'c1']);
  });
});

it.each([
  [undefined, 0],
  [{ y: 120, animated: false }, 120],
])('with the position %j a new query starts at %i', async (position, top) => {
  const fetch = async () => ({ data: page(1), total: 10 });
  const Screen = ({ tab }: { tab: string }) => (
    <Pagination list={usePagedList(fetch, { tab })} renderRow={renderRow} toSpecifyPosition={position} />
  );
  const view = await act(async () => render(<Screen tab="a" />));
  // Set after the first draw, so that only the scrolling caused by the change from `a` to `b` is
  // counted.
  const scrollTo = vi.spyOn(Element.prototype, 'scrollTo');
  await act(async () => view.rerender(<Screen tab="b" />));
  expect(scrollTo).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ top }));
});

// Browsers freeze a covered screen; phones keep rendering it.
it.each([true, false])('reloads once when its screen is uncovered (frozen: %s)', async (freezes) => {
  const Focus = createContext(true);
  const shell = { ...fallbackShell, useIsFocused: () => use(Focus) };
  const fetch = vi.fn(async () => ({ data: page(1, 3), total: 3 }));
  const Screen = () => (
    <Pagination list={usePagedList(fetch, {}, { reloadOnReturn: true })} renderRow={renderRow} />
  );
  // Both states share one element, so React doesn't draw `Screen` again merely because `app` ran.
  // It learns that it is covered through the context or `Freeze`.
  const content = <Screen />;
  const app = (isCovered: boolean) => (
    <ShellContext value={shell}>
      <Focus value={!isCovered}>
        <Freeze frozen={freezes && isCovered}>{content}</Freeze>
      </Focus>
    </ShellContext>
  );
  const view = await act(async () => render(app(false)));
  await act(async () => view.rerender(app(true)));
  // Covering the screen must not fetch; only the return raises the count from 1 to 2.
  expect(fetch).toHaveBeenCalledTimes(1);
  await act(async () => view.rerender(app(false)));
  expect(fetch).toHaveBeenCalledTimes(2);
});

it("reads a screen's rows again in place after a login, and drops them with a logout", async () => {
  const Logins = createContext({ changes: 0, logouts: 0 });
  const shell = { ...fallbackShell, useSignals: () => ({ ...use(Logins), reloads: 0 }) };
  // Holds the resolver of each request in the order of asking, so the test decides when and with
  // which id each one settles.
  const answers: ((id: number) => void)[] = [];
  const fetch = () =>
    new Promise<{ data: Row[] }>((resolve) => answers.push((id) => resolve({ data: [{ id }] })));
  const Screen = () => <Pagination list={usePagedList(fetch)} renderRow={renderRow} />;
  const app = (signals: { changes: number; logouts: number }) => (
    <ShellContext value={shell}>
      <Logins value={signals}>
        <Screen />
      </Logins>
    </ShellContext>
  );
  const shown = () => screen.queryByText(/^行/)?.textContent;
  const view = await act(async () => render(app({ changes: 0, logouts: 0 })));
  await act(async () => answers[0]!(1));
  await act(async () => view.rerender(app({ changes: 1, logouts: 0 })));
  // After the login the second request is open while row 1 is still shown.
  expect([shown(), answers.length]).toEqual(['行1', 2]);
  // The logout asks a third time. The second request began before it, so its late answer must be
  // dropped, and nothing is shown until the third arrives.
  await act(async () => view.rerender(app({ changes: 2, logouts: 1 })));
  await act(async () => answers[1]!(2));
  expect(shown()).toBeUndefined();
  await act(async () => answers[2]!(3));
  expect([shown(), answers.length]).toEqual(['行3', 3]);
});

it('asks again when a row was changed while a response was on its way', async () => {
  const answers: ((id: number) => void)[] = [];
  const fetch = () =>
    new Promise<{ data: Row[] }>((resolve) => answers.push((id) => resolve({ data: [{ id }] })));
  const { result } = renderHook(() => usePagedList(fetch));
  await act(async () => answers[0]!(1));
  // The row becomes 2 while this reload is under way. Its answer, 1, may predate the change, so
  // the rows stay at 2 until the third request brings 3.
  act(() => void result.current.reload());
  act(() => result.current.update(() => ({ id: 2 })));
  await act(async () => answers[1]!(1));
  expect(result.current.rows).toEqual([{ id: 2 }]);
  await act(async () => answers[2]!(3));
  expect(result.current.rows).toEqual([{ id: 3 }]);
});

it('keeps a broken row from taking the list, and draws it again with new data', () => {
  // React reports errors caught while drawing to the console; the mock keeps this expected report
  // out of the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  type Book = { id: number; author: { name: string } };
  // With a null author, drawing the second row throws at `author.name`, and the notice takes its
  // place. The null third entry adds no text. Each call builds new row objects, which gives the
  // broken row another try.
  const shelf = (author: Book['author'] | null) => (
    <ListView<Book>
      rows={[{ id: 1, author: { name: '鲁迅' } }, { id: 2, author: author! }, null!]}
      keyOf={({ id }) => id}
      renderRow={(book) => <Text>{book.author.name}</Text>}
    />
  );
  const { container, rerender } = render(shelf(null));
  expect(container.textContent).toBe('鲁迅该内容暂时无法显示');
  rerender(shelf({ name: '老舍' }));
  expect(container.textContent).toBe('鲁迅老舍');
});

it('ignores a second tap that waited while a slow phone drew the list without a row', () => {
  vi.useFakeTimers();
  const list = (length: number) => <ListView rows={page(1, length)} renderRow={renderRow} />;
  const { rerender } = render(list(3));
  // The tap happens at 0 ms and the shorter list is drawn at 600 ms, as on a slow phone. The
  // shield must be up right after that draw and gone 100 ms later.
  runAsTap(() => {});
  vi.advanceTimersByTime(600);
  rerender(list(2));
  expect(isShielded()).toBe(true);
  vi.advanceTimersByTime(100);
  expect(isShielded()).toBe(false);
  vi.useRealTimers();
});
