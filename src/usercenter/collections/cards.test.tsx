import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { registerRoutes } from '../../app/navigation/routes';
import { itemRoutes } from '../../item/routes';
import { searchRoutes } from '../../search/routes';
import { CollectionItem, CollectionShop } from './cards';

registerRoutes([itemRoutes, searchRoutes]);

const onDelete = vi.fn();
const item = { id: 7, name: '史记', lowPrice: 2300 };

test.each([
  [
    '松烟书局',
    '/shops/7',
    <CollectionShop key="shop" shop={{ shopId: 7, shopName: '松烟书局' }} onDelete={onDelete} />,
  ],
  ['史记，¥23.00', '/items/7', <CollectionItem key="item" item={item} onDelete={onDelete} />],
  [
    '已售罄，史记，¥23.00',
    '/items/7',
    <CollectionItem key="gone" item={{ ...item, stockQuantity: 0 }} onDelete={onDelete} />,
  ],
])('the card "%s" leads to %s, and reports its id for deleting', (name, path, card) => {
  onDelete.mockClear();
  render(card);
  expect(screen.getByRole('link', { name }).getAttribute('href')?.split('?')[0]).toBe(path);
  fireEvent.click(screen.getByRole('button', { name: /^删除/ }));
  expect(onDelete.mock.calls).toEqual([[7]]);
});
