import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { expect, test, vi } from 'vitest';
import { DispatchContext } from '../../app/store/hooks';
import { KitHost } from '../../kit';
import SkuSelector from './SkuSelector';

const item = {
  itemStatus: 'added',
  fullItemDTO: { item: { id: 1, name: '墨', status: 1 }, skus: [{ id: 2, enable: true }] },
  selectedSkuId: 2,
  // Stale, so that the button asks for the stock first.
  offers: { 2: { selectedSkuStock: 9, activityForSku: {}, isStale: true } },
};

test.each([true, false])('who closes the sheet before its answer buys nothing (open: %s)', async (isOpen) => {
  let answer = () => {};
  const known = { ...item, offers: { 2: { ...item.offers[2], isStale: false } } };
  const store = createStore((state: object = { item: { items: { 1: item }, clockLead: 0 } }, { type }) =>
    type === 'answer' ? { item: { items: { 1: known }, clockLead: 0 } } : state,
  );
  const dispatch = () =>
    new Promise<void>((done) => {
      answer = () => {
        store.dispatch({ type: 'answer' });
        done();
      };
    });
  const skuConfirm = vi.fn();
  const draw = (visible: boolean) => (
    <Provider store={store}>
      <DispatchContext value={dispatch as never}>
        <KitHost>
          <SkuSelector itemId={1} visible={visible} onClose={() => {}} skuConfirm={skuConfirm} />
        </KitHost>
      </DispatchContext>
    </Provider>
  );
  const { rerender } = render(draw(true));
  fireEvent.click(await screen.findByRole('button', { name: '立即购买' }));
  rerender(draw(isOpen));
  await act(async () => answer());
  expect(skuConfirm).toHaveBeenCalledTimes(isOpen ? 1 : 0);
});
