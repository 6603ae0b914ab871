import type { ModelOf } from '../../app/store/model';

/** One of the brand's stores. */
export interface StoreInfo {
  id: number;
  name: string;
  address?: string | null;
  /** 1: open. */
  status: number;
}

export interface StoreLocation {
  /** Province, city and district by name. */
  addressComponent: readonly string[];
  position: { latitude?: number; longitude?: number };
  /** The district's code; the city's with `onlyCity`. */
  adCode: string;
  onlyCity: boolean;
}

export interface StoreState {
  /** The device gave no district. */
  fail: boolean;
  /** Where the list was looked up. */
  location: StoreLocation;
  storeList: readonly { shopDTO: StoreInfo }[];
  /** Where the shopper scans and picks up; empty while there is none. */
  selectStore: Partial<StoreInfo>;
}

declare module '../../app/store/model' {
  interface Models {
    store: ModelOf<StoreState>;
  }
}
