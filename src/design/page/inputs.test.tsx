import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { afterEach, expect, test, vi } from 'vitest';
import { NavigatorContext } from '../../app/navigation/hooks';
import { PictureBlock } from '../blocks/PictureBlock';
import { FloorHeader } from '../blocks/FloorHeader';
import { SearchHeader } from '../header/SearchHeader';
import DesignPart, { isDesignPartEmpty } from './DesignPart';

afterEach(() => void vi.unstubAllGlobals());

const store = createStore(() => ({ common: {} }));
const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>
    <NavigatorContext value={{ dispatch() {} } as never}>{children}</NavigatorContext>
  </Provider>
);

test.each([
  ['[]', true],
  ['[{"type":"container","path":"component"}]', true],
  ['', false],
  ["[{'type': 'component'}]", false],
])('the part %j is empty: %s', (text, isEmpty) => expect(isDesignPartEmpty(text)).toBe(isEmpty));

test('a part tells its host of its page, and of a refresh that fails', async () => {
  const page = { title: '签到' };
  const head = JSON.stringify([
    { id: 'root', type: 'container', childIds: ['n'] },
    { id: 'n', type: 'component', path: 'design/text', config: { content: '天天来' } },
  ]);
  const answer = vi.fn(async (_url: string) => Response.json({ error: '没有' }, { status: 404 }));
  answer.mockResolvedValueOnce(
    new Response(JSON.stringify({ page, designData: { head } }), {
      headers: { 'content-type': 'application/json' },
    }),
  );
  vi.stubGlobal('fetch', answer);
  const host = { path: '/sign', partKey: 'head', isPreview: true, onLoad: vi.fn(), onLoadError: vi.fn() };
  const { rerender } = render(<DesignPart {...host} />, { wrapper });
  await screen.findByText('天天来');
  expect(decodeURIComponent(answer.mock.calls[0]![0])).toContain('[{"partKey":"head"}]');
  rerender(<DesignPart {...host} refreshCount={1} />);
  await waitFor(() =>
    expect(host.onLoadError).toHaveBeenCalledWith(expect.objectContaining({ status: 404 })),
  );
  expect(host.onLoad.mock.calls).toEqual([[page, false]]);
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
  expect([onPress.mock.calls, onMore.mock.calls.length, gotoPage.mock.calls]).toEqual([[[image]], 1, []]);
});

test.each([
  [0, ''],
  [5, '5'],
  [100, '99+'],
])('%i messages show as %j on the right button of the header', (count, text) => {
  const right = { icon: 'kefu', name: '客服', onPress() {} } as const;
  render(<SearchHeader right={right} numberMessage={count} hotword="" onSearch={() => {}} />);
  expect(screen.getByRole('button', { name: /^客服/ }).textContent).toBe(text);
});
