import type { PageAnswer, PageQuery } from '../../kit';
import type { MemberInfo, MemberLevel, MemberPointRecord, MemberProfile } from './records';

declare module '../../app/http/endpoints' {
  interface Endpoints {
    'GET /api/member/profile': { answer: MemberProfile | null };
    'GET /api/member/level/list': { answer: { data?: readonly MemberLevel[] | null } | null };
    /** Fen. */
    'GET /api/member/summary/detail/sum-rest-trade-amount': { answer: number };
    'GET /api/quiran/member/profile/info': { answer: MemberInfo | null };
    'GET /api/quiran/member/point/list': { query: PageQuery; answer: PageAnswer<MemberPointRecord> };
    'POST /api/quiran/member/event/record/sign': {
      body: { userId: number };
      answer: { success?: boolean } | null;
    };
  }
}
