/*
 * Fetches a shop's categories and goods into the state, where a new answer replaces the former
 * shop's.
 */
import { defineModel } from '../../app/hub';
import { getShopCategory, shopSearch } from './services';

/** The categories, goods and coupons of a single shop. */
export const shopModel = defineModel<'shop'>({
  namespace: 'shop',
  state: { shopCategory: undefined, searchResult: undefined },
  runs: { getShopCategory: { only: 'newest' }, shopSearch: { only: 'newest' } },
  effects: {
    // A null answer becomes an empty list, so `undefined` still means that nothing has arrived
    // yet.
    getShopCategory: async ({ payload }, { put }) =>
      put({ shopCategory: (await getShopCategory(payload.shopId)) ?? [] }),
    shopSearch: async ({ payload }, { put }) => put({ searchResult: (await shopSearch(payload)) ?? {} }),
    // Returns the other model's result, so the caller can await it.
    receiveCoupon: ({ payload }, { dispatch }) =>
      dispatch({ type: 'common/receiveCoupon', payload: { activityId: payload.couponId } }),
  },
});
