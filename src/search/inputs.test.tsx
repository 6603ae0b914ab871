/*
 * Renders the search feature's inputs inside the providers they need and checks what reaches their
 * hosts. `draw` supplies the store, the dispatch and navigation contexts and the kit's host, and
 * returns a spy on navigation. `drawFilter` builds on it with neutral filter props that a test can
 * override. The cases cover which controls appear, the column switch, the way back from a shop,
 * and the text that a search submits.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps, ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { expect, test, vi } from 'vitest';
import { eventually } from '../../test/eventually';
import { NavigatorContext } from '../app/navigation/hooks';
import { DispatchContext } from '../app/store/hooks';
import { KitHost } from '../kit';
import { SearchFilter } from './filter/SearchFilter';
import { defaultFilter } from './filter/values';
import SearchPopIndex from './pop/SearchPopIndex';
import { ShopHeader } from './shop/ShopHeader';

/**
 * The reducer ignores its actions, so this state never changes and the tests can share one store.
 */
const store = createStore(() => ({ common: { hotSearch: {}, searchTips: [] } }));
function draw(content: ReactNode) {
  // Records the action of each navigation and drops the key of the screen it came from.
  const step = vi.fn();
  const { container } = render(
    <Provider store={store}>
      <DispatchContext value={vi.fn() as never}>
        <NavigatorContext value={{ dispatchFrom: (_key: string, action: object) => step(action) } as never}>
          <KitHost>{content}</KitHost>
        </NavigatorContext>
      </DispatchContext>
    </Provider>,
  );
  return { step, container };
}

type FilterInputs = Partial<ComponentProps<typeof SearchFilter>>;
/**
 * `inputs` is spread last, so that a test's props win over the defaults.
 */
const drawFilter = (inputs: FilterInputs) =>
  draw(
    <SearchFilter
      filter={defaultFilter}
      facets={{}}
      isVirtualItem={false}
      popup={undefined}
      setPopup={vi.fn()}
      onFilterChange={vi.fn()}
      {...inputs}
    >
      {null}
    </SearchFilter>,
  );

// Expected pieces must be in the order of the list that is filtered below, not in display order.
// In the last case the column switch takes the place of 筛选.
test.each<[FilterInputs, string[]]>([
  [{}, ['销量', '筛选', '有货']],
  [{ displayFilters: [1] }, ['销量', '筛选']],
  [{ displayFilters: [2] }, ['有货']],
  [{ isTop: false, isTwoCol: true }, ['销量', '单列显示', '有货']],
])('the filter block with %j', (inputs, shown) => {
  const { innerHTML } = drawFilter(inputs).container;
  expect(['销量', '筛选', '单列显示', '有货'].filter((piece) => innerHTML.includes(piece))).toEqual(shown);
});

test("the sort bar's column switch tells its host", () => {
  const toggleColType = vi.fn();
  drawFilter({ isTop: false, toggleColType });
  fireEvent.click(screen.getByLabelText('双列显示'));
  expect(toggleColType).toHaveBeenCalledOnce();
});

// The host's callback replaces navigation: it runs once, and no action reaches the navigator.
test("a shop's header takes its host's way back and search bar settings", () => {
  const onGoBack = vi.fn();
  const { step } = draw(<ShopHeader shopId="2" onGoBack={onGoBack} searchBarProps={{ hotword: '找一找' }} />);
  screen.getByText('找一找');
  fireEvent.click(screen.getByLabelText('返回'));
  expect([onGoBack.mock.calls.length, step.mock.calls]).toEqual([1, []]);
});

// Hyphens are removed from an ISBN, but kept in other text that merely contains digits and a
// hyphen, such as a range of years.
test.each([
  ['978-7-02-000220-7', '9787020002207'],
  ['1984-2024 年', '1984-2024 年'],
])('"%s" is searched for as "%s"', async (typed, expected) => {
  const submit = vi.fn();
  draw(<SearchPopIndex visible onClose={() => {}} onSearchInputSubmit={submit} />);
  const field = screen.getByLabelText('搜索词');
  fireEvent.change(field, { target: { value: typed } });
  fireEvent.keyDown(field, { key: 'Enter' });
  await eventually(() => expect(submit).toHaveBeenCalledWith(expected));
});
