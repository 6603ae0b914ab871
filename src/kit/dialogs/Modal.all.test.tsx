import { createContext, use, useState } from 'react';
import { DeviceEventEmitter, Platform } from 'react-native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Text } from '../basics/Text';
import { KitHost } from '../host/KitHost';
import { ShellContext, fallbackShell } from '../shell';
import { Modal } from './Modal';
import type { ModalProps } from './Modal';

const ScreenName = createContext('');
const Where = () => <Text>{use(ScreenName)}</Text>;

type Ending = 'hidden' | 'removed' | 'kept';
/** A screen with an open sheet. On `onClose` it hides, unmounts or keeps the sheet, depending on `ending`. */
function Owner({ ending = 'hidden', ...modal }: { ending?: Ending } & Partial<ModalProps>) {
  const [asked, setAsked] = useState(false);
  if (asked && ending === 'removed') return null;
  return (
    <Modal visible={!asked || ending === 'kept'} popup onClose={() => setAsked(true)} {...modal}>
      <Where />
    </Modal>
  );
}

const shell = { ...fallbackShell, screenContexts: [ScreenName] as never };
const draw = (screenContent: React.ReactNode) =>
  render(
    <ShellContext value={shell}>
      <KitHost>
        <ScreenName value="购物车">{screenContent}</ScreenName>
      </KitHost>
    </ShellContext>,
  );
const goesAway = () => act(() => new Promise((done) => setTimeout(done, 250)));
const dispatch = (step: () => void) => act(async () => Modal.dispatch(step));

test.each<{ open: Ending[]; runs: number }>([
  { open: [], runs: 1 },
  { open: ['hidden'], runs: 1 },
  { open: ['removed'], runs: 1 },
  { open: ['hidden', 'removed', 'hidden'], runs: 1 },
  { open: ['hidden', 'kept'], runs: 0 },
])('over $open sheets, dispatch takes its step $runs times', async ({ open, runs }) => {
  const view = draw(Object.entries(open).map(([place, ending]) => <Owner key={place} ending={ending} />));
  expect(screen.queryAllByText('购物车')).toHaveLength(open.length);
  const step = vi.fn();
  await dispatch(step);
  expect(step).toHaveBeenCalledTimes(runs);
  view.unmount();
  await act(async () => {});
  expect(step).toHaveBeenCalledTimes(1);
});

const escape = () => fireEvent.keyDown(document.activeElement!, { key: 'Escape' });
const back = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

test('the keys ask only the upper dialog to close, and the focus comes back', async () => {
  const [lower, upper] = [vi.fn(), vi.fn()];
  draw(
    <>
      <input aria-label="留言" />
      <Modal visible title="下" onClose={lower} />
      <Modal visible title="上" onClose={upper} />
    </>,
  );
  expect(document.activeElement).toBe(screen.getByRole('dialog', { name: '上' }));
  escape();
  if (Platform.OS === 'android') back();
  expect(upper).toHaveBeenCalledTimes(Platform.OS === 'android' ? 2 : 1);
  expect(lower).not.toHaveBeenCalled();
});

test('what was focused before a sheet is focused after it', async () => {
  draw(
    <>
      <input aria-label="留言" autoFocus />
      <Owner />
    </>,
  );
  expect(document.activeElement).toBe(screen.getByRole('dialog'));
  escape();
  expect(document.activeElement).toBe(screen.getByLabelText('留言'));
  await goesAway();
  expect(screen.queryByRole('dialog')).toBeNull();
});

test.each([
  { buttons: undefined, pressed: '确定', escapes: true },
  { buttons: ['取消', '确定'], pressed: '确定', escapes: true },
  { buttons: ['立即更新'], pressed: '立即更新', escapes: false },
])('an alert with $buttons', async ({ buttons, pressed, escapes }) => {
  draw(null);
  const steps = Object.fromEntries((buttons ?? []).map((text) => [text, vi.fn()]));
  let close = () => {};
  const ask = () =>
    act(() => {
      const answers = buttons?.map((text) => ({ text, onPress: steps[text] }));
      close = Modal.alert('提示', '确定吗？', answers).close;
    });
  ask();
  fireEvent.click(screen.getByRole('button', { name: pressed }));
  if (steps[pressed]) expect(steps[pressed]).toHaveBeenCalledTimes(1);
  await goesAway();
  expect(screen.queryByRole('alertdialog')).toBeNull();
  ask();
  escape();
  await goesAway();
  expect(screen.queryAllByRole('alertdialog')).toHaveLength(escapes ? 0 : 1);
  act(() => close());
  await goesAway();
  if (steps['取消']) expect(steps['取消']).toHaveBeenCalledTimes(1);
});

test('a sheet that fails, or waits for its code, leaves the page standing', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const Broken = () => {
    throw new Error('broken');
  };
  const Waiting = () => use(never);
  draw(
    <>
      <Text>商品</Text>
      {[Broken, Waiting].map((Content) => (
        <Modal key={Content.name} visible popup>
          <Content />
        </Modal>
      ))}
    </>,
  );
  await act(async () => {});
  expect(screen.getByText('商品')).toBeTruthy();
  log.mockRestore();
});
const never = new Promise<never>(() => {});

test('dispatch leaves an alert to the shopper', async () => {
  draw(null);
  act(() => void Modal.alert('提示', '要离开吗？'));
  const step = vi.fn();
  await dispatch(step);
  expect(step).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('alertdialog')).toBeTruthy();
});
