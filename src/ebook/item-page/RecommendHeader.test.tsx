/*
 * Renders the header once with a text title and once with a picture and no link, then compares the
 * number of images and of `onMore` calls. Clicking each button found lets a missing link count as
 * zero taps.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { RecommendHeader } from './RecommendHeader';

test.each([
  [{ titleText: '新书' }, { pictures: 0, taps: 1 }],
  [
    { titleSrc: { uri: '/title.png' }, hasMore: false },
    { pictures: 1, taps: 0 },
  ],
])('the header of an ebook list with %j', (props, expected) => {
  const onMore = vi.fn();
  const { container } = render(<RecommendHeader {...props} onMore={onMore} />);
  for (const more of screen.queryAllByRole('button')) fireEvent.click(more);
  expect({ pictures: container.querySelectorAll('img').length, taps: onMore.mock.calls.length }).toEqual(
    expected,
  );
});
