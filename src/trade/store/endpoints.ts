import type { ScanSku, StoreEntry, StoreInfo } from './records';

/** With a position, the nearest comes first. Closed stores are listed too. */
interface StoreList {
  query: { lon?: number; lat?: number };
  answer: Partial<StoreEntry>[] | null;
}

declare module '../../app/http/endpoints' {
  interface Endpoints {
    'GET /api/item/shop/quiran/list/region/:code': StoreList;
    'GET /api/item/shop/quiran/list/city/:code': StoreList;
    'GET /api/item/shop/:storeId': { answer: StoreInfo | null };
    'GET /api/quiran/item/scan-for-buy': {
      /** `shopId` is the store's. */
      query: { barcode: string; shopId?: number };
      answer: ScanSku[] | null;
    };
  }
}
