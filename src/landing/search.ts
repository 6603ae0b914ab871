import { parse } from '../base/query';
import { requestOf } from '../search/results/request';
import { SEARCH_PAGE_SIZE, getSearchResult } from '../search/services';

/** Asks for the first hits, exactly as the result page will. */
export const landOnSearch = () =>
  getSearchResult({ ...requestOf(parse(location.search)), pageNo: 1, pageSize: SEARCH_PAGE_SIZE });
