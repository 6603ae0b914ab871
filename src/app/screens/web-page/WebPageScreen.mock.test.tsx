import { act, render, screen } from '@testing-library/react';
import type { RefObject } from 'react';
import { expect, test, vi } from 'vitest';
import { theme } from '../../../kit';
import type { PageHandle, PageViewProps } from './page-view';
import WebPageScreen from './WebPageScreen';

let pressBack: () => boolean;
let page: PageViewProps;

vi.mock('../../../platform/flags', async (original) => ({ ...(await original()), isAndroid: true }));
vi.mock('../../navigation/hooks', () => ({
  useRoute: () => ({ routeName: 'WebPage', params: { title: '帮助', allowHandleBack: true } }),
  useNavigation: () => ({}),
  useBackKey: (listener: () => boolean) => void (pressBack = listener),
}));
vi.mock('./use-access', () => ({ useAccess: () => ({ access: 'allowed', target: { address: '' } }) }));
vi.mock('./PageView', () => ({
  PageView(props: PageViewProps) {
    page = props;
    return null;
  },
}));

test.each([
  [{}, theme.brand_primary],
  [{ colorBack: '#010203' }, '#010203'],
])('with %j the back button is drawn in %s', (given, color) => {
  render(<WebPageScreen uri="https://a.cn" {...given} />);
  expect(screen.getByRole('button', { name: '返回' }).innerHTML).toContain(color);
});

test.each([
  ['goes back in a page that went on', true, true],
  ['leaves the first page', false, true],
  ['leaves a page that has ended its process', true, false],
])("where the app allows it, Android's Back %s", (_name, canGoBack, isThere) => {
  render(<WebPageScreen uri="https://a.cn" />);
  const goBack = vi.fn();
  (page.ref as RefObject<PageHandle | null>).current = isThere ? { goBack, post() {} } : null;
  act(() => page.onState({ url: 'https://a.cn/b', canGoBack }));
  expect([pressBack(), goBack.mock.calls.length]).toEqual(canGoBack && isThere ? [true, 1] : [false, 0]);
});
