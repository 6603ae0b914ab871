/*
 * Checks the gift card's entire text: a quantity of 2 adds ×2, and null adds nothing after the
 * title.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import PresentCard from './PresentCard';

test.each([
  [2, '赠品书签×2'],
  [null, '赠品书签'],
])('a gift with the quantity %s reads %s', (quantity, text) => {
  const { container } = render(<PresentCard title="书签" skuImageUrl="" quantity={quantity as number} />);
  expect(container.textContent).toBe(text);
});
