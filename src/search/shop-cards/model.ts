/*
 * Keeps shop records by id and merges each arriving part over what is known.
 */
import { defineModel } from '../../app/hub';
import type { ShopRecord } from './records';

const initShop: ShopRecord = { shopInfo: {}, shopComment: {}, shopItemCount: 0, favoriteShopCount: 0 };

/** Shop data for the shop cards. */
export const shopCommonModel = defineModel<'shopCommon'>({
  namespace: 'shopCommon',
  state: { shops: {}, initShop },
  reducers: {
    putData(state, shop) {
      const id = String(shop.shopInfo?.id ?? '');
      const known = state.shops[id] ?? state.initShop;
      // The merge is shallow: a new `shopInfo` replaces the old one whole, while absent fields
      // keep their values.
      return { ...state, shops: { ...state.shops, [id]: { ...known, ...shop } } };
    },
  },
});
