import type { PictureRecord } from '../../kit';
import type { CouponOffer } from '../../trade/records';
import type { Id } from '../http/endpoints';
import type { ArticleContent } from '../screens/article/services';
import type { AppConfig, HotWords, Recommendation, SearchTip, SplashAd, VersionArgs } from './records';

interface Recommended<Query> {
  query: Query & { itemSize?: number };
  answer: Recommendation;
}

declare module '../http/endpoints' {
  interface Endpoints {
    'GET /api/app/config': { query: VersionArgs; answer: AppConfig };
    'GET /api/misc/app/img/findImg': { query: { platform: 'ios' | 'android' }; answer: SplashAd | null };
    'GET /api/address/:id/children': { answer: { id: Id; name: string; level: number }[] };
    'GET /api/converter/app/outer-url': { query: { target: string }; answer: boolean | null };
    'GET /api/article/detail': { query: { path: string }; answer: ArticleContent };

    /** Responds with the picture's URL as plain text. */
    'POST /api/upload/base64': { repeatable: true; body: PictureRecord };
    /** Responds with the stored file's record, without an envelope. */
    'POST /api/user/files/upload': { repeatable: true; query: { folderId: number }; body: FormData };

    'POST /api/promotion/userCoupon/obtain/': {
      mayDecline: true;
      /** Several ids are joined by commas. */
      query: { activityId: string };
      body: { activityId: Id | readonly Id[] };
    };
    'GET /api/promotion/userCoupon/findCouponActivity': {
      query: { activityIds: string };
      answer: CouponOffer[];
    };

    'GET /api/misc/app/img/findWords': { query: { size: number; clientType: number }; answer: HotWords };
    'GET /api/item/mall/suggest': { query: { keyword: string }; answer: SearchTip[] };

    'GET /api/extend/recommend/findCategoryRecommend': Recommended<{ categoryId?: Id }>;
    'GET /api/extend/recommend/findCategoryRecommendWithPrice': Recommended<{ categoryId?: Id; itemId?: Id }>;
    'GET /api/extend/recommend/findRecommendById': Recommended<{ recommendId?: Id }>;
    'GET /api/extend/recommend/findRecommendWithPriceByTargetType': Recommended<{ targetType?: Id }>;
  }
}
