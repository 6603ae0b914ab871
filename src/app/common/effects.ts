import { required } from '../http/endpoints';
import { clearStore, getStore, setStore } from '../../base/storage';
import { Toast, shieldSecondTap } from '../../kit';
import { resumeUnfinished } from '../resume';
import type { ShopState } from '../store/hooks';
import { defineEffects } from '../store/model';
import type { ActivityIds, AdConfig, SplashAd } from './records';
import * as services from './services';

const adConfigOf = ({ imageUrl, linkUrl, extra }: SplashAd): AdConfig => ({
  imageUrl,
  linkUrl,
  backgroundColor: extra?.backgroundColor ? `#${extra.backgroundColor}` : '#fff',
});

/** A claimed coupon's button leads to its goods, or would claim the coupon again. */
async function receiveCoupon(activityId: ActivityIds) {
  const received = await services.receiveCoupon(activityId);
  shieldSecondTap();
  return received;
}

export const effects = defineEffects('common', {
  async setDivisionIds({ payload: { divisionIds } }, { dispatch, state }) {
    await setStore('divisionIds', divisionIds);
    if (divisionIds !== state().divisionIds)
      dispatch({ type: 'common/changeRegion', payload: { divisionIds } });
  },
  async setDivisionNames({ payload: { divisionNames } }, { put }) {
    await setStore('divisionNames', divisionNames);
    put({ divisionNames });
  },

  async getHotSearch({ payload: { size = 10, searchType } }, { put, state }) {
    const words = await services.getHotSearch(size, searchType);
    put({ hotSearch: { ...state().hotSearch, [searchType]: words } });
  },
  async getSearchTip({ payload: { keyword } }, { put }) {
    const tips = (keyword && (await services.getSearchTips(keyword))) || [];
    put({ searchTips: tips.map((tip) => (tip.name ? { ...tip, displayName: tip.name } : tip)) });
  },
  clearSearchTips: (_, { dispatch }) => dispatch({ type: 'common/getSearchTip', payload: { keyword: '' } }),

  getCityList: ({ payload }) => services.getCityList(payload.id),
  getFindRecommend: ({ param }) => services.getFindRecommend(param),

  async getAdImageFromStore(_, { dispatch, put }) {
    const stored = await getStore<SplashAd>('advertisementImageData');
    if (stored) put({ adConfig: adConfigOf(stored) });
    await dispatch({ type: 'common/getAdImageFromServer', payload: { storeHasData: !!stored } });
  },
  /** Fetches the advertisement to show on the next start. */
  async getAdImageFromServer({ payload }, { put }) {
    const ad = await services.getAdImage();
    if (!ad) {
      await Promise.all([setStore('adShow', false), clearStore('advertisementImageData')]);
      return;
    }
    await Promise.all([setStore('adShow', true), setStore('advertisementImageData', ad)]);
    if (!payload?.storeHasData) put({ adConfig: adConfigOf(ad) });
  },

  async receiveCoupon({ payload }) {
    const received = await receiveCoupon(payload.activityId);
    Toast.info(received ? '领取优惠券成功' : '领取优惠券失败');
    return received;
  },
  receiveCouponPure: ({ payload }) => receiveCoupon(payload.activityId),
  getCoupons: ({ payload }) => services.getCoupons(payload.ids),

  async changeNetWorkStatus({ payload }, { dispatch }) {
    dispatch({ type: 'common/netWorkStatus', payload });
    return true as const;
  },

  async getConfigApp({ payload: { versionArgs, confType } }, { put }) {
    const { version, monitor, ...switches } = required(await services.getConfigApp(versionArgs));
    const asked = {
      ...(confType !== 'monitor' && { version }),
      ...(confType !== 'version' && { monitor: monitor ?? {} }),
    };
    put({ enableGoldCard: false, ...switches, ...asked });
    return asked;
  },
  async checkAppupdate({ params }, { dispatch, put }) {
    const payload = { versionArgs: params, confType: 'version' as const };
    const { version } = await dispatch({ type: 'common/getConfigApp', payload });
    if (version) put({ appupdate: { isCancel: false } });
    return version;
  },
  cancelAppupdate: (_, { put }) => put({ appupdate: { isCancel: true } }),
  setPrivacyPass: (_, { put }) => put({ privacyPass: true }),
  resumeUnfinished: (_, { dispatch, shop }) =>
    resumeUnfinished({
      getNavigation: () => (shop() as ShopState).router,
      getUser: () => dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }),
    }),
});
