import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Text } from '../basics/Text';
import { TabBar } from './TabBar';
import { Tabs, activeIndex } from './Tabs';
import { TabsMini } from './TabsMini';

const tabs = [{ title: '商品' }, { title: '评价', key: 'rate' }, { title: '详情', label: '图文' }];

test('a picked tab is told once, and its owner decides which is marked', () => {
  const goToPage = vi.fn();
  render(<TabBar tabs={tabs} activeTab={0} goToPage={goToPage} />);
  fireEvent.click(screen.getByRole('tab', { name: '评价' }));
  expect(goToPage.mock.calls).toEqual([[1, tabs[1]]]);
  expect(screen.getByRole('tab', { selected: true }).textContent).toBe('商品');
});

test.each([
  { given: { page: 0, activeTab: 2 }, shown: 0 },
  { given: { page: 'rate' }, shown: 1 },
  { given: { page: 'gone', activeTab: 2 }, shown: 0 },
  { given: { activeTab: 2 }, shown: 2 },
  { given: {}, shown: 1 },
])('tabs given $given show $shown', ({ given, shown }) => {
  expect(activeIndex(tabs, { ...given, picked: 1 })).toBe(shown);
});

test("a picked tab's content is shown, unless its owner keeps another", () => {
  const [goToPage, onChange] = [vi.fn(), vi.fn()];
  const contents = ['甲', '乙', '丙'].map((text) => <Text key={text}>{text}</Text>);
  const { rerender } = render(
    <Tabs tabs={tabs} onChange={onChange}>
      {contents}
    </Tabs>,
  );
  fireEvent.click(screen.getByRole('tab', { name: '图文' }));
  expect(onChange.mock.calls).toEqual([[tabs[2], 2]]);
  expect(screen.getByText('丙')).toBeTruthy();
  rerender(
    <Tabs tabs={tabs} activeTab={0} goToPage={goToPage} onChange={onChange}>
      {contents}
    </Tabs>,
  );
  fireEvent.click(screen.getByRole('tab', { name: '评价' }));
  expect(goToPage.mock.calls).toEqual([[1, tabs[1]]]);
  expect(onChange).toHaveBeenCalledTimes(1);
  expect(screen.getByText('甲')).toBeTruthy();
});

test('mini tabs tell every tap, and a change only once', () => {
  const [onTabClick, onChange] = [vi.fn(), vi.fn()];
  render(<TabsMini tabs={tabs} onTabClick={onTabClick} onChange={onChange} />);
  fireEvent.click(screen.getByRole('tab', { name: '评价' }));
  fireEvent.click(screen.getByRole('tab', { selected: true }));
  expect(onTabClick.mock.calls).toEqual([
    [tabs[1], 1],
    [tabs[1], 1],
  ]);
  expect(onChange.mock.calls).toEqual([[tabs[1], 1]]);
});
