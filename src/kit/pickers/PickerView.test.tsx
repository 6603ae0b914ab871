import { createRef } from 'react';
import { render } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { PickerView } from './PickerView';
import type { WheelHandle } from './wheel';

afterEach(() => void vi.useRealTimers());

test.each([
  [4, 40, [[160]]],
  [5, 40, []],
  [-1, 40, []],
  [4, 0, []],
])('row %i of five, %i high, is scrolled to %j on the next turn', (index, height, offsets) => {
  vi.useFakeTimers();
  const column = createRef<WheelHandle>();
  const options = [...'甲乙丙丁戊'].map((label, value) => ({ label, value }));
  render(
    <PickerView data={[options]} value={[0]} names={['天干']} columnRefs={[column]} onChange={() => {}} />,
  );
  const scroll = vi.fn();
  column.current!.selectByIndex(index, height, scroll);
  expect(scroll).not.toHaveBeenCalled();
  vi.advanceTimersByTime(0);
  expect(scroll.mock.calls).toEqual(offsets);
});
