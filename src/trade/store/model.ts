import { defineModel } from '../../app/hub';

export const storeModel = defineModel<'store'>({
  namespace: 'store',
  // The chosen store outlasts a logout.
  impersonal: true,
  state: {
    fail: false,
    location: { addressComponent: [], position: {}, adCode: '', onlyCity: false },
    storeList: [],
    selectStore: {},
  },
});
