/*
 * Adds the gift card requests to the app's shared `Endpoints` interface by declaration merging, so
 * that `api` calls can be checked against these queries, bodies and answers. It holds types only
 * and adds nothing at run time.
 */
import type { Id } from '../../app/http/endpoints';
import type { PageAnswer, PageQuery } from '../../kit';
import type { GiftCard, GiftCardUsage, PassCard } from './records';

declare module '../../app/http/endpoints' {
  interface Endpoints {
    /** `history`: the cards that can't be used any more. */
    'GET /api/promotion/user/card/paging': {
      query: PageQuery & { history: boolean };
      answer: PageAnswer<GiftCard>;
    };
    'GET /api/promotion/user/card/summary': {
      /**
       * The whole answer and each count may be missing, so a reader has to supply the zeros.
       */
      answer: { availableCount?: number; expiredCount?: number; usedCount?: number } | null;
    };
    'GET /api/promotion/user/card/usage': {
      query: PageQuery & { benefitId: Id };
      answer: PageAnswer<GiftCardUsage>;
    };
    'POST /api/promotion/user/card/exchange': { body: { resourceCode: string } };

    /** Null for a wrong code. */
    'GET /api/promotion/verify/check': {
      query: { verificationCode: string; mobile: string };
      answer: { value: string } | null;
    };
    'GET /api/promotion/user/card/pagingByOrder': {
      /**
       * Here `activityIds` is one comma-joined string because it travels in the query; the POST
       * below takes the same ids as an array.
       */
      query: PageQuery & { orderId: Id; activityIds: string; checkValue: string };
      answer: PageAnswer<PassCard>;
    };
    /** `checkKey` is the verified phone number. */
    'POST /api/promotion/user/card/exchangeByOrder': {
      body: { orderId: Id; activityIds: readonly string[]; checkValue: string; checkKey: string };
    };
  }
}
