import type { Item, Sku } from '../catalogue';
import { stockTaken } from '../catalogue/stock';
import { Refusal } from '../core/answer';

export interface Store {
  id: number;
  name: string;
  /** Administrative code of its district. */
  adCode: string;
  address: string;
  latitude: number;
  longitude: number;
  isOpen: boolean;
}

const rows = [
  ['学院路店', '110108', '北京市海淀区学院路38号', 39.98, 116.35],
  ['五道口店', '110108', '北京市海淀区成府路12号', 39.99, 116.34],
  ['万柳店', '110108', '北京市海淀区万柳中路6号', 39.96, 116.3, 'closed'],
  ['朝阳公园店', '110105', '北京市朝阳区朝阳公园路9号', 39.94, 116.48],
  ['望京店', '110105', '北京市朝阳区望京街21号', 39.99, 116.47],
  ['世纪大道店', '310115', '上海市浦东新区世纪大道168号', 31.23, 121.52],
  ['春熙路店', '510104', '四川省成都市锦江区春熙路27号', 30.66, 104.08],
] as const;

export const stores: readonly Store[] = rows.map(
  ([name, adCode, address, latitude, longitude, closed], at) => ({
    id: 9001 + at,
    name: `Norvel书店 ${name}`,
    adCode,
    address,
    latitude,
    longitude,
    isOpen: !closed,
  }),
);

export function needStore(storeId: unknown): Store {
  const store = stores.find(({ id }) => id === Number(storeId));
  if (!store) throw new Refusal(404, '门店不存在');
  return store;
}

export function needOpenStore(storeId: unknown): Store {
  const store = needStore(storeId);
  if (!store.isOpen) throw new Refusal(400, '该门店暂停营业');
  return store;
}

/** Stores sell books and physical goods that are on sale, except presales. */
export const isSoldInStores = ({ type, status, presale }: Item) => type <= 2 && status === 1 && !presale;

/** A store starts with two to eight units of every SKU that the warehouse had at the start. */
export const stockInStore = ({ id }: Store, sku: Sku) =>
  sku.stock ? Math.max(0, 2 + ((sku.id + id) % 7) - stockTaken(sku.id, id)) : 0;
