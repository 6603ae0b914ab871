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

/** A store's SKU for a barcode. */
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
  /** Missing if the shopper chose the location by hand. */
  position?: { latitude?: number; longitude?: number };
  /** The district's code; the city's with `onlyCity`. */
  adCode: string;
  onlyCity?: boolean;
}

export interface StoreState {
  /** The device couldn't determine a district. */
  fail: boolean;
  /** The location of the store list. */
  location: StoreLocation;
  /** The open stores of `location`; missing until they have loaded. */
  storeList: readonly StoreEntry[] | undefined;
  /** The store where the shopper scans and picks up; empty if none is selected. */
  selectStore: Partial<StoreInfo>;
}

/** The shopper has asked for the nearest store, in place of the one selected before. */
interface Relocation {
  isRelocated?: boolean;
}

interface StoreEffects {
  /**
   * With a position, the first open store becomes the selected one if none was selected. Looking at the list must not
   * change the store, since each has its own cart.
   */
  getStoreList: Act<{ location: StoreLocation } & Relocation>;
  /** Lists the stores around the device, or those of the default district if locating fails. */
  setLocationDetail: Act<Relocation>;
  /** Lists the stores of a place that the shopper has chosen; the selected store stays. */
  setAddress: Act<Omit<StoreLocation, 'position'>>;
  getSelectStore: Act<{ storeId: string | number }>;
  /** Selects a store at the shopper's request, and saves it on the device. */
  setSelectStore: Act<{ selectStore: StoreInfo }>;
}

declare module '../../app/store/model' {
  interface Models {
    store: ModelOf<StoreState, StoreEffects, { setFailStatus: { fail: boolean } }>;
  }
}
