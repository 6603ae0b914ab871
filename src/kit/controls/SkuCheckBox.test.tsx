/*
 * Checks how often a box calls `onPress`, first when it mounts and then after one tap, for
 * combinations of its flags.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { SkuCheckBox } from './SkuCheckBox';

// The second count includes the first. Since the props never change here, an unchecked box with
// `select` reports once at mount and again on the tap, which gives 1 and 2.
test.each([
  [{ checked: true }, 0, 1],
  [{ checked: true, cancel: false }, 0, 0],
  [{ checked: false, cancel: false }, 0, 1],
  [{ checked: false, select: true }, 1, 2],
  [{ checked: true, select: true }, 0, 1],
  [{ checked: false, select: true, disabled: true }, 0, 0],
])('a box with %j has reported %i times when shown, and %i after a tap', (props, atStart, afterTap) => {
  const onPress = vi.fn();
  render(<SkuCheckBox label="雾蓝" onPress={onPress} {...props} />);
  expect(onPress).toHaveBeenCalledTimes(atStart);
  fireEvent.click(screen.getByRole('radio'));
  expect(onPress).toHaveBeenCalledTimes(afterTap);
});
