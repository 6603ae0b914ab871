/*
 * Defines the `user` slice of the store: its starting state, its synchronous reducers, a loader
 * for its effects and the rules for overlapping runs of them. Logout writes the guest values back
 * over the state, so where a field is declared decides whether it survives: those in `guestState`
 * are reset, those listed directly under `state` are kept. At start the login cookie is restored
 * first, then the user is requested, and other tabs are watched.
 */
import { defineModel, untilAnswered } from '../app/hub';
import { noRows, withoutRows } from '../kit';
import { restoreLoginCookie } from './login/cookie';
import { watchOtherTabs } from './login/other-tabs';
import type { UserState } from './records';

/** The per-user state, reset on logout. */
const guestState = {
  baseUser: {},
  userInfo: {},
  resumedAt: undefined,
  vipInfo: { memberLevel: {} },
  userCenterCount: {},
  messageCount: undefined,
  oauthAppIds: [],
  recommendedSettings: undefined,
  socialInfo: undefined,

  addressList: undefined,
  selectedAddress: {},
  storeAddress: {},
  defaultAddressInfo: {},
  invoiceList: undefined,
  selectedInvoice: {},
  invoiceDetail: {},
  couponList: { ...noRows, availableCount: 0, expiredCount: 0, usedCount: 0 },
  collectionItemList: noRows,
  collectionShopList: noRows,
  collectionLibraryList: noRows,
  collectionActivityList: noRows,
  collectionPostList: noRows,
  viewHistoryList: noRows,
  messageTypeList: undefined,
  messageList: {},
} satisfies Partial<UserState>;

export const userModel = defineModel<'user'>({
  namespace: 'user',
  state: {
    ...guestState,
    loginInfo: undefined,
    accountLoginNeedCaptcha: false,
    tokenCaptcha: { captcha_image: '', captcha_token: '' },
    imgCode: '',
    feedbackGroup: undefined,
  },
  reducers: {
    // A shallow merge: a nested record such as `vipInfo` is replaced whole, so the caller must
    // pass all of it.
    putData: (state, fields) => ({ ...state, ...fields }),
    // Leaves the other per-user fields as they are; clearing a previous user's data is the job of
    // `resetDataAfterLogout`.
    setDataAfterLogin: (state, { baseUser }) => ({
      ...state,
      baseUser,
      accountLoginNeedCaptcha: false,
    }),
    // The guest values are spread last so that they win. `loginInfo`, the captcha fields and
    // `feedbackGroup` aren't among them and keep their values.
    resetDataAfterLogout: (state) => ({ ...state, ...guestState }),
    // The ids are compared strictly, so the string "5" doesn't match a row whose id is the number
    // 5.
    forgetCollectedItem: (state, { id }) => ({
      ...state,
      collectionItemList: withoutRows(state.collectionItemList, (row) => row.id === id),
    }),
    forgetCollectedItems: (state) => ({ ...state, collectionItemList: noRows }),
  },
  // The dynamic import keeps the effects out of this module's own static imports; they are loaded
  // when this function is called.
  effects: () => import('./effects').then((module) => module.effects),
  runs: {
    getInvoiceDetail: { only: 'newest' },
    getInvoiceInfo: { only: 'newest' },
    getReceiverInfo: { only: 'newest' },
    setDefaultAddress: { only: 'first', key: ({ payload }) => payload.id },
    deleteAddress: { only: 'first', key: ({ payload }) => payload.id },
    setDefaultInvoice: { only: 'first', key: ({ payload }) => payload.id },
    deleteInvoice: { only: 'first', key: ({ payload }) => payload.id },
    deleteCollectionsItem: { only: 'first', key: ({ payload }) => payload.id },
    deleteCollectionsPost: { only: 'first', key: ({ payload }) => payload.id },
    deleteViewHistory: { only: 'first', key: ({ payload }) => payload.id },
    deleteMessage: { only: 'first', key: ({ payload }) => payload.id },
    // The endpoint is a toggle: a second call would add the favourite again.
    deleteCollectionsLibrary: { only: 'first', key: ({ payload }) => payload.id },
    deleteCollectionsActivity: { only: 'first', key: ({ payload }) => payload.id },
    // The server could apply two concurrent changes in the wrong order.
    setRecommendedSettings: { only: 'first', key: () => undefined },
    // The login page can open while an expired login is still being ended.
    getTokenCaptcha: { only: 'newest', repeatAfterLogin: true },
    getCaptcha: { only: 'newest', repeatAfterLogin: true },
    // Listing messages marks them read, so an older count response must not overwrite a newer one.
    getMessageTypeList: { only: 'newest' },
    getMessageCount: { only: 'newest' },
    getUserCenterCount: { only: 'newest' },
    getLoginInfo: { repeatAfterLogin: true },
  },
  start({ dispatch }) {
    restoreLoginCookie();
    // `needLogin: false` lets a guest start the app without the login opening.
    untilAnswered(() => dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }));
    watchOtherTabs(() => void dispatch({ type: 'user/followOtherTabs' }));
  },
});
