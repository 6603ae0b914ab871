import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { KitHost } from '../host/KitHost';
import { ShellContext, fallbackShell } from '../shell';
import { useDialogs } from './use-dialogs';

test('a question closes with its screen, counts as declined, and isn’t asked after that', async () => {
  let isFocused = true;
  const shell = { ...fallbackShell, useIsFocused: () => isFocused };
  const onAnswer = vi.fn();
  let dialogs: ReturnType<typeof useDialogs>;
  function Screen() {
    dialogs = useDialogs();
    return null;
  }
  const draw = (focused: boolean) => {
    isFocused = focused;
    return (
      <ShellContext value={{ ...shell }}>
        <KitHost>
          <Screen />
        </KitHost>
      </ShellContext>
    );
  };
  const ask = () => act(async () => void dialogs.confirm(null, '要退出吗？').then(onAnswer));
  const view = render(draw(true));
  await ask();
  fireEvent.click(screen.getByText('确定'));
  await act(async () => {});
  expect(onAnswer).toHaveBeenLastCalledWith(true);

  await ask();
  view.rerender(draw(false));
  await act(() => new Promise((done) => setTimeout(done, 250)));
  expect(onAnswer).toHaveBeenLastCalledWith(false);
  expect(screen.queryByText('要退出吗？')).toBeNull();

  await ask();
  expect(onAnswer).toHaveBeenCalledTimes(3);
  expect(screen.queryByText('要退出吗？')).toBeNull();
});
