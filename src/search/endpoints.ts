import type { SearchTip } from '../app/common/records';
import type { PageAnswer, PageQuery } from '../kit';
import type { SearchItem } from './list/records';

interface SearchQuery extends PageQuery {
  keyword?: string;
  sort?: string;
  shopId?: string | number;
  frontCategoryId?: string | number;
  /** `name:value` pairs, joined by commas. */
  filters?: string;
  brandIds?: string;
  backCategoryIds?: string;
  filterBackCategoryIds?: string;
  attributes?: string;
  ids?: string;
  itemCode?: string;
  lowPrice?: number;
  highPrice?: number;
  inStock?: 0 | 1;
  includeEbook?: boolean;
}
interface Search {
  query: SearchQuery;
  answer: { entities: PageAnswer<SearchItem> };
}

declare module '../app/http/endpoints' {
  interface Endpoints {
    'GET /api/item/search': Search;
    'GET /api/item/mall/search': Search;
    'GET /api/quiran/item/search-ebook': Search;
    'GET /api/item/search/suggest': { query: { keyword: string }; answer: SearchTip[] };
  }
}
