/*
 * Holds the search model's effects: barcode lookup and adding items to the cart from a promotion's
 * list. `addOnItem` decides whether an item can be added directly and, if so, hands its SKU to
 * `addOnSku`. When it answers `needsChoice`, the caller lets the user pick a SKU and dispatches
 * `addOnSku` itself.
 */
import { defaultCartType, defineEffects, getItemTypeDescription, trackEvent } from '../app/hub';
import { choiceOf, itemOnSale } from '../item';
import { Toast } from '../kit';
import { getScanResult } from './services';

/** Waits for the sheet to close. */
const ADDED_TOAST_DELAY_MS = 500;

export const effects = defineEffects('search', {
  async getScanResult({ payload: { barcode } }, { put, state }) {
    const items = await getScanResult({ barcode });
    // Results are kept per barcode, so a new scan leaves earlier ones in place.
    put({ scanResult: { ...state().scanResult, [barcode]: items } });
  },

  async addOnItem({ payload }, { dispatch, shop }) {
    const { itemId } = payload;
    const done = { needsChoice: false };
    // Awaited because the next line reads the item from the store, not from an answer.
    await dispatch({ type: 'item/getItemDetail', payload: { itemId } });
    const item = itemOnSale(shop().item?.items[itemId]);
    const sku = item && choiceOf(item).selectedSku;
    if (!sku || item.fullItemDTO.item.status !== 1) {
      Toast.info('商品已下架');
      return done;
    }
    // A course is added only if it is neither in the cart nor paid for. Other items need exactly
    // one SKU to skip the choice.
    if (item.isCourse) {
      const { inCart, isPaid } = await dispatch({ type: 'item/getFullItemStatus', payload: { itemId } });
      if (inCart || isPaid) {
        Toast.info(inCart ? '该商品已经在购物车中，去付款' : '已购买此商品，马上开始学习吧');
        void dispatch({ type: 'item/getFullItem', payload: { itemId } });
        return done;
      }
    } else if (item.fullItemDTO.skus?.length !== 1) return { needsChoice: true };

    await dispatch({ type: 'search/addOnSku', payload: { ...payload, sku, quantity: 1 } });
    if (item.isCourse) dispatch({ type: 'item/updateItem', payload: { itemId, fields: { inCart: true } } });
    return done;
  },

  async addOnSku({ payload: { sku, ...line } }, { dispatch, shop }) {
    const { itemId, activityId: promotionActivityId } = line;
    const item = itemOnSale(shop().item?.items[itemId])?.fullItemDTO.item;
    trackEvent({
      eventId: 'addCartInActivity',
      category: '凑单页',
      action: '加入购物车',
      labels: { itemId, itemType: getItemTypeDescription(item ?? {}) },
    });
    const cartType = defaultCartType;
    const lines = [{ ...line, skuId: sku.id, price: sku.price, shopId: item?.shopId }];
    await dispatch({ type: 'cart/addToCart', payload: { lines, cartType } });
    setTimeout(() => Toast.info('加入购物车成功'), ADDED_TOAST_DELAY_MS);
    // Sent after the awaited add, so that the promotion's total includes the new line.
    void dispatch({ type: 'cart/cartQueryActivity', payload: { cartType, promotionActivityId } });
  },
});
