import { ignoreFailure } from '../base/failures';
import type { Navigator } from './navigation/navigator';
import { screenOf } from './navigation/routes';
import { startFlow } from './navigation/start-flow';
import { getCurrentScreen } from './navigation/state';
import { Screens } from './registry';
import type { ShopState } from './store/hooks';
import type { ShopStore } from './store/store';

const ITEM_WAIT_MS = 200;

interface Store extends Pick<ShopStore, 'dispatch' | 'subscribe'> {
  getState(): Pick<ShopState, 'router'> & Partial<ShopState>;
}

/**
 * Briefly waits for the item that the landing script has already requested: rendering a skeleton first would
 * delay it.
 */
const itemArrival = (store: Store, itemId: string) =>
  new Promise<void>((done) => {
    const finish = () => {
      unsubscribe();
      done();
    };
    const check = () => store.getState().item?.items[itemId] && finish();
    const unsubscribe = store.subscribe(check);
    setTimeout(finish, ITEM_WAIT_MS);
    check();
  });

/** Runs the start flow, and waits for the first screen's chunk, so that no placeholder shows before it. */
export async function openFirstScreen(
  store: Store,
  navigator: Navigator,
  fetchItemPage: () => Promise<unknown>,
) {
  const getNavigation = () => store.getState().router;
  await startFlow({ navigator, dispatch: store.dispatch, getNavigation, subscribe: store.subscribe });
  const { routeName, params } = getCurrentScreen(getNavigation());
  const arrival =
    routeName === 'Item'
      ? fetchItemPage().then(() => itemArrival(store, String(params['itemId'])))
      : Screens.loadModule(screenOf(routeName));
  // The screen shows the failure, with a retry.
  await arrival.catch(ignoreFailure);
}
