import type { LoadContext } from '../../app/feature';
import { getStore, isWechat } from '../../app/hub';
import { isBackward } from '../../app/navigation/types';
import { IN_STORE } from '../cart/kinds';

/** The store that has to be fetched first, unless the selected one holds. */
function storeToSelect({ state, params, navigation }: LoadContext<'ScanCart'>) {
  const selected = state.store?.selectStore.id;
  if (selected === undefined)
    return params.storeId ?? (isWechat ? getStore<number>('selectStoreId') : undefined);
  // On the way back the route may still name the store from before the picker.
  return isBackward(navigation) || params.storeId === String(selected) ? undefined : params.storeId;
}

export async function loadScanCart(context: LoadContext<'ScanCart'>) {
  const { dispatch } = context;
  const wanted = storeToSelect(context);
  // No wait for an id that is known: the screen must not show the former store for a moment.
  const storeId = wanted instanceof Promise ? await wanted : wanted;
  if (storeId) await dispatch({ type: 'store/getSelectStore', payload: { storeId } }).catch(() => {});
  await dispatch({ type: 'cart/onGetUserCart', payload: { cartType: IN_STORE } });
}
