import { useState } from 'react';
import { TextInput } from 'react-native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { FailedView } from '../lists/PagedParts';
import { ShellContext, fallbackShell } from '../shell';
import type { Shell } from '../shell';
import { BasePage } from './BasePage';
import { Empty } from './Empty';
import { NoPage } from './NoPageScreen';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());
const wait = (seconds: number) => act(async () => vi.advanceTimersByTime(seconds * 1000));

it('keeps what was typed through a lost network, and loads again when it is back', () => {
  const refresh = vi.fn();
  const Field = () => {
    const [text, setText] = useState('');
    return <TextInput aria-label="备注" value={text} onChangeText={setText} />;
  };
  const at = (isOnline: boolean) => (
    <ShellContext value={{ ...fallbackShell, useOnline: () => isOnline }}>
      <BasePage title="下单" handleRefresh={refresh}>
        <Field />
      </BasePage>
    </ShellContext>
  );
  const { rerender } = render(at(true));
  fireEvent.change(screen.getByLabelText('备注'), { target: { value: '请包装好' } });
  rerender(at(false));
  expect(screen.getByText('无法连接到网络')).toBeTruthy();
  expect(refresh).not.toHaveBeenCalled();
  rerender(at(true));
  expect(screen.queryByText('无法连接到网络')).toBeNull();
  expect(screen.getByLabelText('备注')).toHaveProperty('value', '请包装好');
  expect(refresh).toHaveBeenCalledOnce();
});

it.each([
  ['a page that leaves that to it', false],
  ['a page that refreshes itself', true],
])('what has failed without a network loads again when it is back, once: on %s', (_case, refreshesItself) => {
  const load = vi.fn();
  const Page = () => {
    const [failed, setFailed] = useState(true);
    const retry = () => {
      load();
      setFailed(false);
    };
    return (
      <BasePage handleRefresh={refreshesItself ? retry : undefined}>
        {failed && <FailedView retry={retry} />}
      </BasePage>
    );
  };
  const at = (isOnline: boolean) => (
    <ShellContext value={{ ...fallbackShell, useOnline: () => isOnline }}>
      <Page />
    </ShellContext>
  );
  const { rerender } = render(at(false));
  expect(load).not.toHaveBeenCalled();
  rerender(at(true));
  expect(load).toHaveBeenCalledOnce();
});

it.each([
  ['leads home after its countdown', { step: 1 }, { step: 1 }, 1],
  ['stays where home is already', { step: 0 }, { step: 0 }, 0],
  ['lets go of a shopper who has moved on', { step: 1 }, { step: 2, routeName: 'Item' }, 0],
])('a page that is not there %s', async (_case, first, then, homecomings) => {
  const goHome = vi.fn();
  const at = (current: object) => {
    const shown = { routeName: 'Activity', params: {}, step: 0, ...current };
    const shell: Shell = { ...fallbackShell, goHome, useCurrentScreen: () => shown };
    return (
      <ShellContext value={shell}>
        <NoPage />
      </ShellContext>
    );
  };
  const { rerender } = render(at(first));
  await wait(1);
  expect(screen.getByText('2秒后返回首页')).toBeTruthy();
  rerender(at(then));
  await wait(2);
  expect(goHome).not.toHaveBeenCalled();
  await wait(3);
  expect(goHome).toHaveBeenCalledTimes(homecomings);
});

it.each([
  [{ button: {} }, 'home'],
  [{ button: { route: 'Cart' } }, 'home'],
  [{ button: { route: 'Cart' }, goIndex: false }, 'Cart'],
])("an empty page's button with %j leads to %s", (given, target) => {
  const go = vi.fn();
  render(
    <ShellContext value={{ ...fallbackShell, navigate: go, goHome: () => go('home') }}>
      <Empty {...given} />
    </ShellContext>,
  );
  fireEvent.click(screen.getByRole('button', { name: '随便逛逛' }));
  expect(go.mock.calls).toEqual([[target]]);
});
