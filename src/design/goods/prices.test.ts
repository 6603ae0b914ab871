/*
 * Checks `pricesOf` for both kinds, card and strip, on the text a customer would read.
 */
import { expect, it } from 'vitest';
import { priceText } from '../../kit';
import { pricesOf, type Prices } from './prices';

/**
 * The separator stays when there is no `before`, hence the trailing space in expectations such as
 * '¥29.90 '.
 */
const read = ({ now, before }: Prices) =>
  [priceText(now), before === undefined ? '' : priceText(before)].join(' ');

// With lowPrice 0 and discountPrice 100, a card takes the discount, while a strip returns free
// first.
it.each([
  { item: { price: 2990 }, card: '¥29.90 ', strip: '¥29.90 ' },
  { item: { price: 2990, discountPrice: 1990 }, card: '¥19.90 ¥29.90', strip: '¥19.90 ¥29.90' },
  { item: { price: 500, discountPrice: 0 }, card: '¥5.00 ', strip: '免费 ' },
  { item: { lowPrice: 0 }, card: '免费 ', strip: '免费 ' },
  { item: { lowPrice: 0, discountPrice: 100 }, card: '¥1.00 免费', strip: '免费 ' },
  { item: { price: 500, iosPrice: 600 }, card: '¥5.00 ', strip: '¥5.00 ' },
  { item: { price: 0 }, card: '免费 ', strip: '免费 ' },
  { item: {}, card: '暂无价格 ', strip: '暂无价格 ' },
])('prices of $item', ({ item, card, strip }) => {
  expect(read(pricesOf(item))).toBe(card);
  expect(read(pricesOf(item, 'strip'))).toBe(strip);
});
