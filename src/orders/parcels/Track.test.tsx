/*
 * Renders a track twice to check that a line added at the front appears first, even when the older
 * lines are identical and couldn't be told apart by their content.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { TrackSteps } from './Track';

test('the newest line stands first, also above two equal ones', () => {
  const arrived = { context: '快件已到达', formatTime: '2026-03-04 10:00:00' };
  const { rerender } = render(<TrackSteps steps={[arrived, arrived]} />);
  rerender(
    <TrackSteps steps={[{ context: '派送中', formatTime: '2026-03-04 11:00:00' }, arrived, arrived]} />,
  );
  expect(screen.getAllByRole('listitem').map((step) => /派送中|已到达/.exec(step.textContent)?.[0])).toEqual([
    '派送中',
    '已到达',
    '已到达',
  ]);
});
