import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { createFeatures } from '../feature';
import { RouteContext } from '../navigation/hooks';
import { initialState } from '../navigation/state';
import { reloadContext } from '../reloading';
import type { Route } from '../navigation/types';
import { createShopStore } from '../store/store';
import { Pending } from './Pending';
import { ReloadContext } from './use-reload';

const route = { key: 'order', routeName: 'OrderDetail', params: { orderId: '7' } };

/** Renders `Pending` on a covered screen whose route has `load` as its row in `loads`. */
function draw(props: ComponentProps<typeof Pending>, load = () => {}) {
  const routes = [initialState(['Index']).routes[0], route, { key: 'about', routeName: 'About' }];
  const router = { index: 2, routes };
  const store = createShopStore({ extra: { router: () => router as never }, onError() {} });
  const features = createFeatures([{ routes: {}, core: { loads: { OrderDetail: load } } }], vi.fn(), vi.fn());
  features.start();
  const reloadRoute = (own: Route) =>
    features.loadRoute(reloadContext(own, store.dispatch, store.getState()));
  return render(
    <Provider store={store.redux}>
      <ReloadContext value={reloadRoute}>
        <RouteContext value={route}>
          <Pending {...props} />
        </RouteContext>
      </ReloadContext>
    </Provider>,
  ).container;
}

const lost = new Error('offline');
const ended = { loading: false, missingText: '没有课程' };

test.each([
  ['a record on its way', { text: '请稍候' }, '请稍候'],
  ['a record that is there, whatever a later load does', { failure: lost, children: '订单' }, '订单'],
  ['a retry that is running', { failure: lost, loading: true, placeholder: '骨架' }, '骨架'],
  ['a load that has ended without a record', ended, '没有课程'],
  ['a 404', { ...ended, failure: { status: 404 } }, '没有课程'],
  ['a failure, never as missing', { ...ended, failure: lost }, '加载失败，请检查网络后重试重新加载'],
])('shows %s', (_name, props, text) => {
  expect(draw(props).textContent).toBe(text);
});

test("the retry runs the row of the screen's own route with its parameters", async () => {
  const load = vi.fn<() => void>();
  draw({ failure: lost }, load);
  await act(async () => fireEvent.click(screen.getByText('重新加载')));
  expect(load).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ params: route.params, currentScreen: { ...route, step: 1 } }),
  );
});
