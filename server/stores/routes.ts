import type { ScanSku, StoreInfo } from '../../src/trade/store/records';
import { allItems } from '../catalogue';
import { dropPriceOf } from '../catalogue/activities';
import { defineRoutes } from '../core/router';
import { skuPicture } from '../items/variants';
import { isSoldInStores, needOpenStore, needStore, stockInStore, stores, type Store } from './stores';

const infoOf = ({ id, name, address, isOpen }: Store): StoreInfo => ({
  id,
  name,
  address,
  status: isOpen ? 1 : -1,
});

function nearestFirst(found: Store[], { lon, lat }: { lon?: string; lat?: string }) {
  const distance = ({ latitude, longitude }: Store) =>
    lon && lat ? Math.hypot(longitude - Number(lon), latitude - Number(lat)) : 0;
  return found.toSorted((a, b) => distance(a) - distance(b)).map((store) => ({ shopDTO: infoOf(store) }));
}

export const routes = defineRoutes({
  'GET /api/item/shop/quiran/list/region/:code': ({ params, query }) =>
    nearestFirst(
      stores.filter(({ adCode }) => adCode === params.code),
      query,
    ),
  'GET /api/item/shop/quiran/list/city/:code': ({ params, query }) =>
    nearestFirst(
      stores.filter(({ adCode }) => `${adCode.slice(0, 4)}00` === params.code),
      query,
    ),
  'GET /api/item/shop/:storeId': ({ params }) => infoOf(needStore(params.storeId)),

  'GET /api/quiran/item/scan-for-buy': ({ query }) => {
    const store = needOpenStore(query.shopId);
    return allItems
      .filter((item) => item.code === query.barcode && isSoldInStores(item))
      .flatMap((item) =>
        item.skus
          .filter((sku) => sku.enabled && stockInStore(store, sku) > 0)
          .map((sku): ScanSku => ({
            id: sku.id,
            itemId: item.id,
            shopId: item.shopId,
            price: dropPriceOf(item) ?? sku.price,
            name: item.name,
            image: skuPicture(item, sku.values),
            attributes: sku.values.map((attrVal) => ({ attrVal })),
            author: item.author,
          })),
      );
  },
});
