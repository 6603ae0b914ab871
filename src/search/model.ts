import { defineModel } from '../app/hub';

/** Search results aren't stored here: each result screen keeps its own. */
export const searchModel = defineModel<'search'>({
  namespace: 'search',
  state: { scanResult: {} },
  runs: { getScanResult: { only: 'newest', key: ({ payload }) => payload.barcode, repeatAfterLogin: true } },
  effects: () => import('./effects').then((module) => module.effects),
});
