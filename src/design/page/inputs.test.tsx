/*
 * Renders design parts, cards, blocks and headers as a host module would, then checks the visible
 * text and the calls back to the host. The `DesignPart` tests stub `fetch` with a design in which
 * a root container lists its children by id, so requesting, parsing and drawing run together.
 * `wrapper` supplies the store and the navigator to the components that are rendered with it.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { afterEach, expect, test, vi } from 'vitest';
import { DynamicModules } from '../../app/hub';
import { NavigatorContext } from '../../app/navigation/hooks';
import { PictureBlock } from '../blocks/PictureBlock';
import TabsBlock from '../blocks/TabsBlock';
import { FloorHeader } from '../blocks/FloorHeader';
import GoodsItemCard from '../goods/GoodsItemCard';
import { SearchHeader } from '../header/SearchHeader';
import DesignPart, { NestedDesignPage, isDesignPartEmpty } from './DesignPart';

// Restores the real `fetch`, so that one test's stub doesn't answer the next test.
afterEach(() => void vi.unstubAllGlobals());

const json = (body: object) =>
  new Response(JSON.stringify(body), { headers: { 'content-type': 'application/json' } });

const store = createStore(() => ({ common: {} }));
/**
 * The navigator's `dispatchFrom` does nothing, so a press can't leave the rendered component.
 */
const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>
    <NavigatorContext value={{ dispatchFrom() {} } as never}>{children}</NavigatorContext>
  </Provider>
);

// Text that can't be parsed is not reported as empty: neither the empty string nor the
// single-quoted text is valid JSON.
test.each([
  ['[]', true],
  ['[{"type":"container","childIds":[]}]', true],
  ['', false],
  ["[{'type': 'component'}]", false],
])('the part %j is empty: %s', (text, isEmpty) => expect(isDesignPartEmpty(text)).toBe(isEmpty));

test('a part tells its host of its page, and of a refresh that fails', async () => {
  const page = { title: '签到' };
  const head = JSON.stringify([
    { id: 'root', type: 'container', childIds: ['n'] },
    { id: 'n', type: 'component', path: 'design/text', config: { content: '天天来' } },
  ]);
  // Answers 404 by default. The good answer queued below is used up by the first load, so the
  // refresh meets the 404.
  const answer = vi.fn(async (_url: string) => Response.json({ error: '没有' }, { status: 404 }));
  answer.mockResolvedValueOnce(json({ page, designData: { head } }));
  vi.stubGlobal('fetch', answer);
  const host = { path: '/sign', partKey: 'head', isPreview: true, onLoad: vi.fn(), onLoadError: vi.fn() };
  const { rerender } = render(<DesignPart {...host} />, { wrapper });
  await screen.findByText('天天来');
  expect(decodeURIComponent(answer.mock.calls[0]![0])).toContain('[{"partKey":"head"}]');
  // The raised `refreshCount` makes the mounted part request its page again.
  rerender(<DesignPart {...host} refreshCount={1} />);
  await waitFor(() =>
    expect(host.onLoadError).toHaveBeenCalledWith(expect.objectContaining({ status: 404 })),
  );
  // Still one call after the refresh: a failed load reports no page.
  expect(host.onLoad.mock.calls).toEqual([[page, false]]);
});

test('an item keeps its own struck price and label beside a withdrawn one; any text switches them on', async () => {
  // 'false' and '0' are non-empty strings, so both switches count as on.
  const config = {
    itemIds: '1,2',
    item: [{ doller: 9900, activity: '已下架' }, null, { doller: 3000, activity: '直降' }],
    showActivity: 'false',
    showDoller: '0',
  };
  const body = JSON.stringify([
    { id: 'root', type: 'container', childIds: ['n'] },
    { id: 'n', type: 'component', path: 'design/sideslip-activitygoods', config },
  ]);
  // Settings and items pair up by position, with the withdrawn item's null still in place. Item 2
  // sits at index 2 and gets 3000, shown as ¥30.00; dropping the null first would give item 1 the
  // 9900 of the withdrawn one.
  const items = [null, { id: 1, name: '呐喊', lowPrice: 1000 }, { id: 2, name: '彷徨', lowPrice: 2000 }];
  vi.stubGlobal('fetch', async () =>
    json({ page: {}, designData: { body }, serviceData: { n: { _DATA_: items } } }),
  );
  render(<DesignPart path="/deals" isPreview />, { wrapper });
  const cards = await screen.findAllByRole('link');
  expect(cards.map((card) => card.textContent)).toEqual(['呐喊¥10.00', '彷徨直降¥20.00¥30.00']);
});

test('a nested page reports to `onHandleOnload` alone', async () => {
  // `design/tabs` is not among the bundled components, so it has to be registered before a page
  // can draw it.
  DynamicModules.registerModules({
    'design/tabs': async () => ({ default: TabsBlock }),
    NestedDesignPage: async () => ({ default: NestedDesignPage }),
  });
  const body = JSON.stringify([
    { id: 'root', type: 'container', childIds: ['n'] },
    { id: 'n', type: 'component', path: 'design/tabs', config: { data: [{ title: '内', path: '/inner' }] } },
  ]);
  // The path is percent-encoded in the URL, so the two pages are told apart by a word without its
  // slash.
  vi.stubGlobal('fetch', async (url: string) =>
    json(
      url.includes('inner')
        ? { page: { title: '内' }, designData: {} }
        : { page: { title: '外' }, designData: { body } },
    ),
  );
  const host = { path: '/outer', isPreview: true, onLoad: vi.fn(), onHandleOnload: vi.fn() };
  await DynamicModules.loadModule('NestedDesignPage');
  render(<DesignPart {...host} />, { wrapper });
  await waitFor(() => expect(host.onHandleOnload).toHaveBeenCalledWith({ title: '内' }, true));
  // The inner page has loaded by now, yet `onLoad` has heard of the outer one alone.
  expect(host.onLoad.mock.calls).toEqual([[{ title: '外' }, false]]);
});

test.each([
  ['Full', 0],
  ['Oneline', 1],
] as const)('an empty %s card has %i links', (itemType, count) => {
  render(<GoodsItemCard empty itemType={itemType} itemInfo={{ itemId: 1, name: '呐喊' }} />, { wrapper });
  // The `query` form returns an empty list for zero links, where `getAllByRole` would throw.
  expect(screen.queryAllByRole('link')).toHaveLength(count);
});

test('a picture and a floor header hand a press to the module that embeds them', () => {
  const [onPress, onMore, gotoPage] = [vi.fn(), vi.fn(), vi.fn()];
  const image = { title: '领券', link: '/cart' };
  const services = { gotoPage, renderDesignPage: () => null, pagePath: '/index' };
  render(
    <>
      <PictureBlock {...services} designContext={{ image }} serviceDatas={{}} onPress={onPress} />
      <FloorHeader titleText="新书" onMore={onMore} />
    </>,
  );
  for (const name of ['领券', '更多新书']) fireEvent.click(screen.getByRole('button', { name }));
  // The picture passes on its own `image` object, and its link '/cart' is not opened as well.
  expect([onPress.mock.calls, onMore.mock.calls.length, gotoPage.mock.calls]).toEqual([[[image]], 1, []]);
});

test.each([
  [0, ''],
  [5, '5'],
  [100, '99+'],
])('%i messages show as %j on the right button of the header', (count, text) => {
  const right = { icon: 'kefu', name: '客服', onPress() {} } as const;
  render(<SearchHeader right={right} numberMessage={count} hotword="" onSearch={() => {}} />);
  // The name needs only to start with the label, so a count may follow it.
  expect(screen.getByRole('button', { name: /^客服/ }).textContent).toBe(text);
});
