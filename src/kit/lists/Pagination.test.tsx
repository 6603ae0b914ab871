import { Text } from 'react-native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { PageQuery } from './paged';
import { Pagination } from './Pagination';
import { usePagedList } from './use-paged-list';

interface Row {
  id: number;
}
const renderRow = ({ id }: Row) => <Text>行{id}</Text>;
const page = (no: number, length = 10) => Array.from({ length }, (_, index) => ({ id: no * 100 + index }));

// A window that every page leaves unfilled: the end is always near.
beforeEach(() => void vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800));
afterEach(() => void vi.restoreAllMocks());

function shop(answers: Record<number, Row[] | Error>, total: number) {
  const fetch = vi.fn(async ({ pageNo }: PageQuery) => {
    const answer = answers[pageNo!]!;
    if (answer instanceof Error) throw answer;
    return { data: answer, total };
  });
  let flip: () => void;
  function Screen({ mark }: { mark?: boolean }) {
    const list = usePagedList(fetch);
    flip = () => void list.getData({ pageNo: 1, pageSize: 10 }).catch(() => {});
    return <Pagination {...list} renderRow={renderRow} emptyText="暂无商品" shouldChange={mark} />;
  }
  const view = render(<Screen />);
  return {
    asked: () => fetch.mock.calls.map(([{ pageNo }]) => pageNo),
    load: () => act(async () => flip()),
    refresh: () => act(async () => view.rerender(<Screen mark />)),
    fetch,
  };
}

it('asks for page after page until the last one', async () => {
  const { load, asked } = shop({ 1: page(1), 2: page(2), 3: page(3, 5) }, 25);
  await load();
  expect(asked()).toEqual([1, 2, 3]);
  expect(screen.getByText('没有更多啦')).toBeTruthy();
});

it('keeps the rows after a failed page and asks for the same one again', async () => {
  const answers: Record<number, Row[] | Error> = { 1: page(1), 2: new Error('offline') };
  const { load, asked } = shop(answers, 20);
  await load();
  expect(screen.getByText('行100')).toBeTruthy();
  answers[2] = page(2);
  await act(async () => fireEvent.click(screen.getByText('加载失败，点击重试')));
  expect(asked()).toEqual([1, 2, 2]);
  expect(screen.getByText('行200')).toBeTruthy();
});

it('tells a failure from an empty answer', async () => {
  const answers: Record<number, Row[] | Error> = { 1: new Error('offline') };
  const { load } = shop(answers, 0);
  await load();
  expect(screen.queryByText('暂无商品')).toBeNull();
  answers[1] = [];
  await act(async () => fireEvent.click(screen.getByText('重新加载')));
  expect(screen.getByText('暂无商品')).toBeTruthy();
});

it('starts again from the first page', async () => {
  const answers = { 1: page(1), 2: page(2) };
  const { load, refresh, asked } = shop(answers, 20);
  await load();
  answers[1] = page(5, 3);
  await refresh();
  expect(asked().slice(0, 3)).toEqual([1, 2, 1]);
  expect(screen.getByText('行500')).toBeTruthy();
  expect(screen.queryByText('行100')).toBeNull();
});
