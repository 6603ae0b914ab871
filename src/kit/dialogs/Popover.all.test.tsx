import { fireEvent, render, screen } from '@testing-library/react';
import { Dimensions } from 'react-native';
import { expect, onTestFinished, test, vi } from 'vitest';
import { isAndroid } from '../../platform/flags';
import { KitHost } from '../host/KitHost';
import { Popover } from './Popover';

test("a menu opens below its trigger, on Android below the given top; an item's own handler wins", () => {
  const size = vi
    .spyOn(Dimensions, 'get')
    .mockReturnValue({ width: 375, height: 667, scale: 2, fontScale: 1 });
  onTestFinished(() => size.mockRestore());
  const [onSelect, onClick] = [vi.fn(), vi.fn()];
  render(
    <Popover
      triggerComponent={null}
      initialAndroidTop={10}
      onSelect={onSelect}
      overlay={(Item) => (
        <Item value="home" onClick={onClick}>
          首页
        </Item>
      )}
    />,
    { wrapper: KitHost },
  );
  const trigger = screen.getByRole('button');
  const measureInWindow = (answer: (...box: number[]) => void) => answer(0, 100, 40, 40);
  fireEvent.click(Object.assign(trigger, { measureInWindow }));
  expect(screen.getByRole('menu').style.top).toBe(isAndroid ? '56px' : '146px');
  fireEvent.click(screen.getByRole('menuitem'));
  expect([onClick.mock.calls, onSelect.mock.calls]).toEqual([[['home']], []]);
});
