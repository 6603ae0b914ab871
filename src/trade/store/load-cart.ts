import type { LoadContext } from '../../app/feature';
import { alreadyReported, getStore, isWechat } from '../../app/hub';
import { isBackward } from '../../app/navigation/types';
import { IN_STORE } from '../cart/kinds';

/** The id of the store to fetch first, or undefined if the selected store is right. */
function storeToSelect({ state, params, navigation }: LoadContext<'ScanCart'>) {
  const selected = state.store?.selectStore.id;
  if (selected === undefined)
    return params.storeId ?? (isWechat ? getStore<number>('selectStoreId') : undefined);
  // On Back, the route may still have the store id from before the picker.
  return isBackward(navigation) || params.storeId === String(selected) ? undefined : params.storeId;
}

export async function loadScanCart(context: LoadContext<'ScanCart'>) {
  const { dispatch } = context;
  const wanted = storeToSelect(context);
  // Await only a promise: any delay would briefly show the previous store.
  const storeId = wanted instanceof Promise ? await wanted : wanted;
  if (storeId) await dispatch({ type: 'store/getSelectStore', payload: { storeId } }).catch(alreadyReported);
  await dispatch({ type: 'cart/onGetUserCart', payload: { cartType: IN_STORE } });
}
