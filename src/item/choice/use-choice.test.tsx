/*
 * Checks that useChoice limits the chosen quantity by the latest stock, both in what it shows and
 * in what it confirms.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { expect, test, vi } from 'vitest';
import { DispatchContext } from '../../app/store/hooks';
import type { FullItem } from '../records';
import { useChoice } from './use-choice';

const wrapper = ({ children }: { children: ReactNode }) => (
  <DispatchContext value={vi.fn()}>{children}</DispatchContext>
);
const itemWith = (selectedSkuStock: number) =>
  ({
    fullItemDTO: { item: { id: 1 }, skus: [{ id: 2, enable: true }] },
    selectedSkuId: 2,
    offers: { 2: { selectedSkuStock, activityForSku: {} } },
  }) as unknown as FullItem;

test('no more is shown or confirmed than is in stock by now', async () => {
  // The hook's prop is the stock, so a rerender plays the part of a refreshed offer: 5 chosen out
  // of 9 must become 3.
  const { result, rerender } = renderHook((stock) => useChoice(itemWith(stock)), {
    wrapper,
    initialProps: 9,
  });
  act(() => result.current.setQuantity(5));
  rerender(3);
  expect([result.current.quantity, (await result.current.confirmed())?.quantity]).toEqual([3, 3]);
});
