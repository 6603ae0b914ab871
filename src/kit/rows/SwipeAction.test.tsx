import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { SwipeAction } from './SwipeAction';

test("a row doesn't snap before it is measured, or WebKit would open it", () => {
  const { container } = render(<SwipeAction right={[{ text: '删除' }]} />);
  const scroller = container.firstElementChild!;
  expect(scroller.contains(screen.getByRole('button'))).toBe(true);
  expect(getComputedStyle(scroller).scrollSnapType).not.toContain('mandatory');
});
