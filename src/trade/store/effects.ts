/*
 * Loads stores and changes the selected one. Locating ends in getStoreList, as does a district
 * chosen by hand, so the list, its location and the `fail` flag are reset in one place. Only a
 * location with a position can change the selection on its own; one chosen by hand has none.
 */
import { defineEffects, ignoreFailure, setStore } from '../../app/hub';
import { getCurrentScreen } from '../../app/navigation/state';
import type { ShopState } from '../../app/store/hooks';
import { Toast } from '../../kit';
import { fetchLocationDetail } from '../../platform/position';
import type { StoreEntry, StoreLocation } from './records';
import { getStore, listCityShop, listRegionShop } from './services';

/**
 * It has no position, so listing it doesn't select a store by itself.
 */
const defaultLocation: StoreLocation = { addressComponent: ['北京市', '北京市', '朝阳区'], adCode: '110105' };

/** Resolves with undefined if the device can't determine a district. */
async function locate(): Promise<StoreLocation | undefined> {
  const place = await fetchLocationDetail();
  if (!place?.adCode) return undefined;
  const { province, city, district, adCode, latitude, longitude } = place;
  return { addressComponent: [province, city, district], position: { latitude, longitude }, adCode };
}

export const effects = defineEffects('store', {
  async getStoreList({ payload: { location, isRelocated } }, { put, shop, state }) {
    const { adCode, position, onlyCity } = location;
    // Cleared before the request, so the old stores are never shown under the new location.
    put({ location, storeList: undefined, fail: false });
    const answer = await (onlyCity ? listCityShop : listRegionShop)(adCode, position);
    // A null answer becomes an empty list, which differs from undefined: it means loaded, with no
    // open store. Entries without a store are dropped too.
    const storeList = (answer ?? []).filter((entry): entry is StoreEntry => entry.shopDTO?.status === 1);
    // If the shopper has left the picker in the meantime, don't change their selected store.
    const isPicking = getCurrentScreen((shop() as ShopState).router).routeName === 'StoreSelect';
    const takesNearest = isPicking && position && (isRelocated || !state().selectStore.id);
    const nearest = takesNearest ? storeList[0]?.shopDTO : undefined;
    // Without a nearest store the key is left out altogether; writing it as undefined would wipe
    // the selection.
    put({ storeList, ...(nearest && { selectStore: nearest }) });
  },

  async setLocationDetail({ payload: { isRelocated } }, { dispatch, state, isCurrent }) {
    const before = state().location;
    // Two outcomes are kept apart: a rejection falls back to the default district, while a
    // resolved undefined sets the `fail` flag below.
    const location = await locate().catch((failure: Partial<Error>) => {
      Toast.info(failure.message || '定位失败');
      return defaultLocation;
    });
    // A district that the shopper has chosen in the meantime wins.
    if (!isCurrent() || state().location !== before) return;
    if (location) void dispatch({ type: 'store/getStoreList', payload: { location, isRelocated } });
    else dispatch({ type: 'store/setFailStatus', payload: { fail: true } });
  },

  setAddress: ({ payload: location }, { dispatch }) =>
    dispatch({ type: 'store/getStoreList', payload: { location } }),

  async getSelectStore({ payload }, { put }) {
    // A null answer leaves the current selection as it is.
    const selectStore = await getStore(payload);
    if (selectStore) put({ selectStore });
  },

  async setSelectStore({ payload: { selectStore } }, { put }) {
    // The choice holds for this visit even if it can't be stored.
    void setStore('selectStoreId', selectStore.id).catch(ignoreFailure);
    put({ selectStore });
  },
});
