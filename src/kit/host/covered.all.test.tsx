import { createContext, use, type ReactNode } from 'react';
import { DeviceEventEmitter, Platform, Text } from 'react-native';
import { act, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Dropdown } from '../dialogs/Dropdown';
import { Modal } from '../dialogs/Modal';
import { NoPage } from '../page/NoPageScreen';
import { ShellContext, fallbackShell } from '../shell';
import { Carousel } from '../tabs/Carousel';
import { KitHost } from './KitHost';

const Focus = createContext(true);
const goHome = vi.fn();
const shell = {
  ...fallbackShell,
  goHome,
  useCurrentScreen: () => ({ routeName: 'Item', params: {}, step: 1 }),
  useIsFocused: () => use(Focus),
  screenContexts: [Focus] as never,
};

/** A covered screen goes on rendering, as on phones. */
const at = (isFocused: boolean, content: ReactNode) => (
  <ShellContext value={shell}>
    <KitHost>
      <Focus value={isFocused}>{content}</Focus>
    </KitHost>
  </ShellContext>
);
const wait = (ms: number) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)));

/** Tells each view its size, which a test's document doesn't have. */
const layOut = () =>
  act(() => {
    const event = { nativeEvent: { layout: { x: 0, y: 0, width: 300, height: 100 } } };
    for (const view of document.querySelectorAll('*'))
      // oxlint-disable-next-line no-underscore-dangle -- react-native-web's name for it
      (view as { __reactLayoutHandler?: (event: object) => void }).__reactLayoutHandler?.(event);
  });

const scroll = vi.fn();
beforeEach(() => {
  vi.useFakeTimers();
  // Put back afterwards: test files share their document.
  vi.spyOn(HTMLElement.prototype, 'scroll').mockImplementation(scroll);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const onClose = vi.fn();
const pages = ['甲', '乙'].map((text) => <Text key={text}>{text}</Text>);

test.each<[string, ReactNode, () => unknown]>([
  [
    'a carousel turns its pages',
    <Carousel key="" autoplay infinite autoplayInterval={1000}>
      {pages}
    </Carousel>,
    () => scroll.mock.calls.length,
  ],
  ['the not-found page leads home', <NoPage key="" />, () => goHome.mock.calls.length],
])('%s only while its screen is in front', async (_what, content, count) => {
  const view = render(at(true, content));
  layOut();
  await wait(100);
  view.rerender(at(false, content));
  const before = count();
  await wait(9000);
  expect(count()).toBe(before);
  view.rerender(at(true, content));
  await wait(9000);
  expect(count()).not.toBe(before);
});

test('a covered screen’s sheet is away, and lets other sheets and the back key pass', async () => {
  const sheet = (
    <>
      <Modal visible title="规格" onClose={onClose} />
      <Dropdown name="筛选" panel={<Text>价格</Text>} onClose={onClose}>
        {pages}
      </Dropdown>
    </>
  );
  const view = render(at(true, sheet));
  expect(screen.getByText('规格')).toBeTruthy();
  view.rerender(at(false, sheet));
  expect(screen.queryByText('规格')).toBeNull();
  const step = vi.fn();
  await act(async () => Modal.dispatch(step));
  expect(step).toHaveBeenCalledOnce();
  if (Platform.OS === 'android') await act(async () => void DeviceEventEmitter.emit('hardwareBackPress'));
  expect(onClose).not.toHaveBeenCalled();
  view.rerender(at(true, sheet));
  expect(screen.getByText('规格')).toBeTruthy();
});
