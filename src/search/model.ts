import { defineModel } from '../app/hub';
import { getScanResult } from './services';

/** The hits of a search aren't here: each result screen keeps its own. */
export const searchModel = defineModel<'search'>({
  namespace: 'search',
  state: { scanResult: {} },
  runs: { getScanResult: { only: 'newest', key: ({ payload }) => payload.barcode, repeatAfterLogin: true } },
  effects: {
    async getScanResult({ payload: { barcode } }, { put, state }) {
      const items = await getScanResult({ barcode });
      put({ scanResult: { ...state().scanResult, [barcode]: items } });
    },
  },
});
