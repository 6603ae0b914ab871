/*
 * Registers the shared store state with its initial values and its one reducer; the other changes
 * come from the effects.
 */
import { defineModel } from '../../app/hub';

export const storeModel = defineModel<'store'>({
  namespace: 'store',
  // The selected store survives a logout.
  impersonal: true,
  state: {
    fail: false,
    location: { addressComponent: [], adCode: '' },
    storeList: undefined,
    selectStore: {},
  },
  reducers: { setFailStatus: (state, { fail }) => ({ ...state, fail }) },
  // Loaded by a dynamic import, so the effects' code isn't part of this module.
  effects: () => import('./effects').then((module) => module.effects),
  runs: {
    getStoreList: { only: 'newest' },
    setLocationDetail: { only: 'newest' },
    getSelectStore: { only: 'newest' },
  },
});
