import { parse, parseJson } from '../base/query';
import { requestOf } from '../search/results/request';
import { SEARCH_PAGE_SIZE, getSearchResult } from '../search/services';
import { fetchPicture, pageWidth, rem } from './poster';

const CARD_MARGINS = 31;
const CARDS_IN_VIEW = 4;

/** Prefetches the first results and their pictures, with the same requests as the result page. */
export async function landOnSearch() {
  const params = parse(location.search);
  const request = requestOf({ ...params, query: parseJson(params['query']) as Record<string, string> });
  const { entities } = await getSearchResult({ ...request, pageNo: 1, pageSize: SEARCH_PAGE_SIZE });
  const side = (pageWidth - rem(CARD_MARGINS)) / 2;
  for (const item of entities?.data?.slice(0, CARDS_IN_VIEW) ?? [])
    if (item?.mainImage && !item.courseType) fetchPicture({ uri: item.mainImage, width: side, height: side });
}
