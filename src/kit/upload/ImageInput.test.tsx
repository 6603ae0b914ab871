/*
 * Renders the input with `Keyboard.addListener` faked, fires the captured listeners by hand, and
 * checks that each keyboard event reaches its own callback and that unmounting ends both
 * subscriptions.
 */
import { render } from '@testing-library/react';
import { Keyboard } from 'react-native';
import { expect, onTestFinished, test, vi } from 'vitest';
import { ImageInput } from './ImageInput';

test('its owner hears of the keyboard for as long as it is drawn', () => {
  const listeners = new Map<string, unknown>();
  const spy = vi.spyOn(Keyboard, 'addListener').mockImplementation((name, listener) => {
    listeners.set(name, listener);
    // Removing a subscription deletes its map entry, so a size of 0 after the unmount proves that
    // both were removed.
    return { remove: () => listeners.delete(name) } as never;
  });
  onTestFinished(() => spy.mockRestore());
  const heard: string[] = [];
  const { unmount } = render(
    <ImageInput
      images={[]}
      setImages={() => {}}
      setContent={() => {}}
      focusCallback={() => heard.push('up')}
      blurCallback={() => heard.push('gone')}
    />,
  );
  for (const name of ['keyboardDidShow', 'keyboardDidHide']) (listeners.get(name) as () => void)();
  unmount();
  expect([heard, listeners.size]).toEqual([['up', 'gone'], 0]);
});
