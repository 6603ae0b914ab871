import { withDevicePrice } from '../../base/item-types';
import { isIOS } from '../../platform/flags';
import { api } from '../http/endpoints';
import type { ActivityIds, RecommendQuery, RegionOption, SearchType, VersionArgs } from './records';

export const getConfigApp = (versionArgs: VersionArgs) => api('GET /api/app/config', { query: versionArgs });

export const getAdImage = () =>
  api('GET /api/misc/app/img/findImg', { query: { platform: isIOS ? 'ios' : 'android' } });

/** The child regions; the provinces are the children of 1. */
export const getCityList = (id: string | number): Promise<RegionOption[]> =>
  api('GET /api/address/:id/children', { params: { id } }).then((regions) =>
    regions.map(({ id, name, level }) => ({ label: name, value: String(id), level })),
  );

export const receiveCoupon = (activityId: ActivityIds) =>
  api('POST /api/promotion/userCoupon/obtain/', {
    mayDecline: true,
    query: { activityId: String(activityId) },
    body: { activityId },
  });

export const getCoupons = (ids: ActivityIds) =>
  api('GET /api/promotion/userCoupon/findCouponActivity', { query: { activityIds: String(ids) } });

const clientTypes: Record<SearchType, number> = { home: 1, ebookChannel: 2, course: 3 };
export const getHotSearch = (size: number, searchType: SearchType) =>
  api('GET /api/misc/app/img/findWords', { query: { size, clientType: clientTypes[searchType] ?? 1 } });

export const getSearchTips = (keyword: string) => api('GET /api/item/mall/suggest', { query: { keyword } });

function askRecommendation({ type, id, categoryId, itemSize }: RecommendQuery) {
  const path = 'GET /api/extend/recommend';
  switch (type) {
    case 'categoryId':
      return api(`${path}/findCategoryRecommend`, { query: { categoryId: id, itemSize } });
    case 'recommendId':
      return api(`${path}/findRecommendById`, { query: { recommendId: id, itemSize } });
    case 'targetType':
      return api(`${path}/findRecommendWithPriceByTargetType`, { query: { targetType: id, itemSize } });
    case 'recommendType':
      return api(`${path}/findCategoryRecommendWithPrice`, { query: { categoryId, itemId: id, itemSize } });
  }
}
export async function getFindRecommend(query: RecommendQuery) {
  const body = await askRecommendation(query);
  const items = body?.itemRecommendDetailVOS;
  if (!items?.length) return body;
  return {
    ...body,
    itemRecommendDetails: items.map(withDevicePrice),
  };
}
