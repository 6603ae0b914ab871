import { defaultDivisionIds, defaultDivisionNames } from '../../base/constants';
import { getStore, setStore } from '../../base/storage';
import { defineModel, type RunRule } from '../store/model';

const oneReceipt: RunRule<{ payload: { activityId: unknown } }> = {
  only: 'first',
  key: ({ payload }) => String(payload.activityId),
};

export const commonModel = defineModel<'common'>({
  namespace: 'common',
  state: {
    divisionIds: defaultDivisionIds,
    divisionNames: defaultDivisionNames,
    hotSearch: {},
    searchTips: [],
    adConfig: { imageUrl: '', linkUrl: '', backgroundColor: '#fff' },
    monitor: {},
    appupdate: { isCancel: false },
    netWorkStatus: true,
    goldCardUrl: '',
    disableForum: false,
    privacyPass: false,
  },
  reducers: {
    netWorkStatus: (state, payload) => ({ ...state, ...payload }),
    changeRegion: (state, payload) => ({ ...state, ...payload }),
  },
  impersonal: true,
  runs: { getSearchTip: { only: 'newest' }, receiveCoupon: oneReceipt, receiveCouponPure: oneReceipt },
  effects: () => import('./effects').then((module) => module.effects),
  start({ put }) {
    const restore = async (key: 'divisionIds' | 'divisionNames') => {
      const stored = await getStore<string>(key);
      if (stored) put({ [key]: stored });
      else await setStore(key, key === 'divisionIds' ? defaultDivisionIds : defaultDivisionNames);
    };
    void restore('divisionIds');
    void restore('divisionNames');
  },
});
