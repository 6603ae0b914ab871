/*
 * Checks when the buttons inside a `kept` `Pending` can be pressed. `visit` replaces the order
 * model's detail effect with promises that the test settles by hand, and `payButton` sums up the
 * button in one word. The test can then be read as a sequence of loads, outcomes and button
 * states.
 */
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { Pending } from '../app/hub';
import { createShopStore } from '../app/store/store';
import { KitHost } from '../kit';
import { orderModel } from './model';
import { OperateButtons } from './operations/OperateButtons';

/** Mounts a page with a record cached by an earlier visit. The test decides how each load ends. */
function visit() {
  const loads: { resolve(): void; reject(failure: Error): void }[] = [];
  const getOrderDetail = () => new Promise<void>((resolve, reject) => loads.push({ resolve, reject }));
  const store = createShopStore({ extra: {}, onError() {} });
  store.register([{ ...orderModel, effects: { getOrderDetail } as never }]);
  const load = () => void store.dispatch({ type: 'order/getOrderDetail', param: { orderId: 1 } });
  // Starts before the render, so the page mounts while its first load is still running.
  load();
  render(
    <Provider store={store.redux}>
      <KitHost>
        <Pending effect="order/getOrderDetail" id={1} retry={load} kept>
          <OperateButtons operations={[{ name: '支付', value: 'pay' }]} onPress={vi.fn()} />
        </Pending>
      </KitHost>
    </Provider>,
  );
  return {
    load: () => act(async () => load()),
    // `pop` takes the newest load that has not been settled, so a `load` must come before each
    // `answer` or `fail`. `act` lets the resulting updates render before the next expectation.
    answer: () => act(async () => loads.pop()!.resolve()),
    fail: () => act(async () => loads.pop()!.reject(new Error('offline'))),
  };
}

function payButton() {
  const button = screen.queryByRole('button', { name: '支付' });
  // A button without `aria-disabled` counts as working.
  return !button ? 'gone' : button.getAttribute('aria-disabled') === 'true' ? 'waits' : 'works';
}

test("a kept record's buttons wait for the visit's first load, and a later failure leaves them", async () => {
  const { load, answer, fail } = visit();
  expect(payButton()).toBe('waits');
  await fail();
  expect([payButton(), screen.queryAllByText('重新加载').length]).toEqual(['gone', 1]);
  await load();
  expect(payButton()).toBe('waits');
  await answer();
  expect(payButton()).toBe('works');
  await load();
  await fail();
  expect(payButton()).toBe('works');
});
