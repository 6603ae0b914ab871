/*
 * Wraps the shop endpoints for coupons, categories and goods.
 */
import type { Id } from '../../app/http/endpoints';
import { api, type InputOf } from '../../app/hub';

/**
 * The ids are sent as one comma-separated parameter: [1, 2] becomes '1,2'.
 */
export const listShopCoupons = (shopIds: readonly Id[] = [1]) =>
  api('GET /api/coupon/shop', { query: { shopIds: shopIds.join() } });

export const getShopCategory = (shopId: Id) =>
  api('GET /api/seller/shopCategories/fullTree', { query: { shopId } });

export const shopSearch = (query: InputOf<'GET /api/item/search', 'query'>) =>
  api('GET /api/item/search', { query });
