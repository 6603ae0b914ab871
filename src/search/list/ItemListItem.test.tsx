/*
 * Checks a card's accessible name, which carries the same name, price and labels that the card
 * shows.
 */
import { render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import ItemList from './ItemList';
import type { ItemActivity, SearchItem } from './records';

/**
 * A presale that is running now unless `more` overrides its times.
 */
const presell = (more: Partial<ItemActivity> = {}): Partial<SearchItem> => ({
  activities: [{ code: 'presell', startAt: 0, expiredAt: Date.now() + 60_000, ...more }],
});

// Prices are in hundredths: 1990 reads ¥19.90. The ended presale in the last case loses both its
// label and its price.
it.each<[string, Partial<SearchItem>]>([
  ['红楼梦，¥19.90', {}],
  ['红楼梦，免费', { lowPrice: 0 }],
  ['红楼梦，¥19.90，电子书', { businessType: 3 }],
  ['预售中，红楼梦，¥15.00', presell({ discountPrice: 1500 })],
  // An activity without its own price must not make the item look free.
  ['预售中，红楼梦，¥19.90', presell()],
  ['红楼梦，¥19.90', presell({ discountPrice: 1500, expiredAt: 1 })],
])('a card says %s', (words, more) => {
  render(<ItemList.Item rowData={{ id: 1, name: '<em>红楼</em>梦', lowPrice: 1990, ...more }} />);
  expect(screen.getByRole('link').getAttribute('aria-label')).toBe(words);
});
