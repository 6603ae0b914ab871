/*
 * Wraps the store endpoints in functions, so that callers pass plain values and the paths and
 * query names stay here.
 */
import { api } from '../../app/hub';
import type { StoreLocation } from './records';

type Position = StoreLocation['position'];
/**
 * The API's names are shorter than the position's. Without a position both values are undefined,
 * and the list is asked for by code alone.
 */
const queryOf = (position: Position) => ({ lon: position?.longitude, lat: position?.latitude });

export const listRegionShop = (code: string, position: Position) =>
  api('GET /api/item/shop/quiran/list/region/:code', { params: { code }, query: queryOf(position) });

export const listCityShop = (code: string, position: Position) =>
  api('GET /api/item/shop/quiran/list/city/:code', { params: { code }, query: queryOf(position) });

export const getStore = ({ storeId }: { storeId: string | number }) =>
  api('GET /api/item/shop/:storeId', { params: { storeId } });

export const getScanShoppingResult = ({ barcode, shopId }: { barcode: string; shopId?: number }) =>
  api('GET /api/quiran/item/scan-for-buy', { query: { barcode, shopId } });
