import type { Act, ModelOf } from '../../app/store/model';

/** One of the brand's stores. */
export interface StoreInfo {
  id: number;
  name: string;
  address?: string | null;
  /** 1: open. */
  status: number;
}

export interface StoreEntry {
  shopDTO: StoreInfo;
}

/** What a store sells under a barcode. */
export interface ScanSku {
  id: number;
  itemId: number;
  /** The item's seller, not the store. */
  shopId: number;
  price: number;
  name: string;
  image: string;
  attributes?: readonly { attrVal: string }[] | null;
  author?: string | null;
}

export interface StoreLocation {
  /** Province, city and district by name. */
  addressComponent: readonly string[];
  /** Missing where the shopper has chosen the place. */
  position?: { latitude?: number; longitude?: number };
  /** The district's code; the city's with `onlyCity`. */
  adCode: string;
  onlyCity?: boolean;
}

export interface StoreState {
  /** The device gave no district. */
  fail: boolean;
  /** Where the list was looked up. */
  location: StoreLocation;
  /** The open stores there. */
  storeList: readonly StoreEntry[];
  /** Where the shopper scans and picks up; empty while there is none. */
  selectStore: Partial<StoreInfo>;
}

interface StoreEffects {
  /** With a position, the first open store becomes the selected one. */
  getStoreList: Act<{ location: StoreLocation }>;
  /** Lists the stores around the device; where it can't be located, those of the default district. */
  setLocationDetail(): Promise<void>;
  /** Lists the stores of a place that the shopper has chosen; the selected store stays. */
  setAddress: Act<Omit<StoreLocation, 'position'>>;
  getSelectStore: Act<{ storeId: string | number }>;
  /** The shopper's own choice, which is also kept on the device. */
  setSelectStore: Act<{ selectStore: StoreInfo }>;
}

declare module '../../app/store/model' {
  interface Models {
    store: ModelOf<StoreState, StoreEffects, { setFailStatus: { fail: boolean } }>;
  }
}
