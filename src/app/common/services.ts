import { isIOS } from '../../platform/flags';
import { agent, bodyOf } from '../http/agent';
import type {
  AppConfig,
  CouponActivity,
  HotWords,
  RecommendQuery,
  Recommendation,
  RegionOption,
  SearchTip,
  SearchType,
  SplashAd,
  VersionArgs,
} from './records';

export const getConfigApp = (versionArgs: VersionArgs) =>
  agent.get<AppConfig>('/api/app/config').query(versionArgs).then(bodyOf);

export const getAdImage = () =>
  agent
    .get<SplashAd | null>('/api/misc/app/img/findImg')
    .query({ platform: isIOS ? 'ios' : 'android' })
    .then(bodyOf);

/** The child regions; the provinces are the children of 1. */
export const getCityList = (id: string | number): Promise<RegionOption[]> =>
  agent
    .get<{ id: string | number; name: string; level: number }[]>(
      `/api/address/${encodeURIComponent(id)}/children`,
    )
    .then((answer) => answer.body.map(({ id, name, level }) => ({ label: name, value: String(id), level })));

export const receiveCoupon = (activityId: string | number) =>
  agent
    .post<unknown>(`/api/promotion/userCoupon/obtain/?activityId=${encodeURIComponent(activityId)}`)
    .send({ activityId })
    .then(bodyOf);

export const getCoupons = (ids: string) =>
  agent
    .get<CouponActivity[]>('/api/promotion/userCoupon/findCouponActivity')
    .query({ activityIds: ids })
    .then(bodyOf);

const clientTypes: Record<SearchType, number> = { home: 1, ebookChannel: 2, course: 3 };
export const getHotSearch = (size: number, searchType: SearchType) =>
  agent
    .get<HotWords>('/api/misc/app/img/findWords')
    .query({ size, clientType: clientTypes[searchType] ?? 1 })
    .then(bodyOf);

export const getSearchTips = (keyword: string) =>
  agent.get<SearchTip[]>('/api/item/mall/suggest').query({ keyword }).then(bodyOf);

const recommendPaths: Record<RecommendQuery['type'], string> = {
  categoryId: 'findCategoryRecommend',
  recommendId: 'findRecommendById',
  targetType: 'findRecommendWithPriceByTargetType',
  recommendType: 'findCategoryRecommendWithPrice',
};
export async function getFindRecommend({ type, id, categoryId, itemSize }: RecommendQuery) {
  const query = type === 'recommendType' ? { categoryId, itemId: id, itemSize } : { [type]: id, itemSize };
  const { body } = await agent
    .get<Recommendation>(`/api/extend/recommend/${recommendPaths[type]}`)
    .query(query);
  const items = body?.itemRecommendDetailVOS;
  if (!items?.length) return body;
  return {
    ...body,
    // The store takes its share of what is sold on an iPhone, so such items have a price of their own there.
    itemRecommendDetails: items.map((item) =>
      isIOS && item.iosPrice != null ? { ...item, lowPrice: item.iosPrice } : item,
    ),
  };
}
