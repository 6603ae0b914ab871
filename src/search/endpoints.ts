/*
 * Types the queries and answers of the search requests by adding them to the shared `Endpoints`
 * interface, keyed by method and path. The imports make this a module, which lets `declare module`
 * extend the existing one instead of declaring another. Several answers may be `null`, which
 * callers must handle.
 */
import type { Id } from '../app/http/endpoints';
import type { SearchItem } from './list/records';
import type { SearchResult } from './records';
import type { CouponOffer } from '../trade/records';
import type { ShopCategory } from './shop/records';

/**
 * Shared by four search paths. No field is required, so an empty query type-checks.
 */
interface Search {
  query: {
    keyword?: string;
    sort?: string | number;
    shopId?: Id;
    publisherId?: Id;
    frontCategoryId?: Id;
    activityId?: Id;
    /** `name:value` pairs, joined by commas. */
    filters?: string;
    brandIds?: string;
    backCategoryIds?: string;
    filterBackCategoryIds?: Id;
    attributes?: string;
    ids?: string;
    itemCode?: string;
    /** Fen. */
    lowPrice?: number | '';
    highPrice?: number | '';
    /** Mall searches use `inStock`; shop lists use `showInStock`. */
    inStock?: 0 | 1;
    /**
     * A boolean, unlike `inStock`, which takes 0 or 1.
     */
    showInStock?: boolean;
    includeEbook?: boolean;
    pageNo?: number;
    pageSize?: number;
  };
  answer: SearchResult;
}

declare module '../app/http/endpoints' {
  interface Endpoints {
    'GET /api/item/search': Search;
    'GET /api/item/mall/search': Search;
    'GET /api/quiran/item/search': Search;
    'GET /api/quiran/item/search-ebook': Search;
    'GET /api/quiran/item/scan': { query: { barcode: string }; answer: SearchItem[] | null };
    /** `shopIds` are joined by commas. */
    'GET /api/coupon/shop': { query: { shopIds: string }; answer: CouponOffer[] | null };
    'GET /api/seller/shopCategories/fullTree': { query: { shopId: Id }; answer: ShopCategory[] | null };
    /** Sets the cookie `chtk`. */
    'GET /api/item/channel/verify': { query: { chtk: string } };
  }
}
