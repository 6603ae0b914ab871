import { act, render } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test } from 'vitest';
import { Disc, type DiscHandle } from './Disc';

test('the disc turns only between its start and its stop', () => {
  const disc = createRef<DiscHandle>();
  const { container } = render(<Disc ref={disc} />);
  const isTurning = () => container.firstElementChild!.getAttribute('style')!.includes('running');
  expect(isTurning()).toBe(false);
  act(() => disc.current!.startAnimation());
  expect(isTurning()).toBe(true);
  act(() => disc.current!.stopAnimation());
  expect(isTurning()).toBe(false);
});
