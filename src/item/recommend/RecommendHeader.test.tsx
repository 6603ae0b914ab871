import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import RecommendHeader from './RecommendHeader';

test.each([
  [undefined, 1],
  [false, 0],
])('with hasMore %s the header has %i ways to more', (hasMore, count) => {
  const onMore = vi.fn();
  render(<RecommendHeader hasMore={hasMore} onMore={onMore} />);
  for (const more of screen.queryAllByRole('button', { name: '更多' })) fireEvent.click(more);
  expect(onMore).toHaveBeenCalledTimes(count);
});

test('a picture takes the place of the title, and is named by it', () => {
  const { container } = render(<RecommendHeader titleSrc={{ uri: 'https://a.cn/title.png' }} />);
  expect(screen.getByRole('img', { name: '为您推荐' }).outerHTML).toContain('title.png');
  expect(container.textContent).toBe('');
});
