import type { SearchType } from '../app/common/records';
import type { Act, ModelOf } from '../app/store/model';
import type { Sku } from '../item/records';
import type { PageAnswer } from '../kit';
import type { SearchItem } from './list/records';

/** Sales (10, 11), newest (30), price (40, 41); '' is the server's default order. */
export type SearchSortCode = number | '';

/** What the shopper can change on the result page. */
export interface SearchFilterValues {
  keyword: string;
  sort: SearchSortCode;
  /** Yuan, as typed. */
  lowPrice: string | number;
  highPrice: string | number;
  /** Keys joined by "_". */
  brandIds: string;
  backCategoryIds: string;
  /** `group:value_value`, joined by commas. */
  attributes: string;
  showInStock: boolean;
}

/** A search request. Extra keys, such as those from a link, are passed to the server unchanged. */
export interface SearchQuery extends Partial<SearchFilterValues> {
  searchType?: SearchType;
  publisherId?: string | number;
  /** `name:value`, joined by commas. */
  filters?: string;
  /** Only the goods of this promotion or coupon. */
  activityId?: string | number;
  activityCode?: string;
  filterBackCategoryIds?: string | number;
  /** Defaults to true. */
  includeEbook?: boolean;
  pageNo?: number;
  pageSize?: number;
}

export interface FacetChoice {
  key: string | number;
  name: string;
}
export interface AttributeFacet {
  group: string;
  nameAndCounts?: readonly { name: string; count?: number }[] | null;
}
/** The available filters of a search, and the publisher that matches its keyword. */
export interface SearchFacets {
  brands?: readonly FacetChoice[] | null;
  backCategories?: readonly FacetChoice[] | null;
  attributes?: readonly AttributeFacet[] | null;
  shop?: { id: number | string; name?: string; logo?: string; introduction?: string } | null;
}
export interface SearchResult extends SearchFacets {
  entities: PageAnswer<SearchItem, never>;
}

export interface SearchState {
  /** The items of each barcode that has been looked up. */
  scanResult: Readonly<Record<string, readonly SearchItem[]>>;
}

/** An item added to the cart to qualify for a promotion. */
interface AddOn {
  itemId: SearchItem['id'];
  activityId: string | number;
  activityCode?: string;
}

export interface SearchEffects {
  /** Adds one unit at once, unless the shopper must choose a SKU first. */
  addOnItem: Act<AddOn, { needsChoice: boolean }>;
  addOnSku: Act<AddOn & { sku: Sku; quantity: number }>;
  getScanResult: Act<{ barcode: string }>;
}

declare module '../app/store/model' {
  interface Models {
    search: ModelOf<SearchState, SearchEffects>;
  }
}
