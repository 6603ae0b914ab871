/*
 * Merges the member requests into the `Endpoints` interface, each keyed by its method and path.
 * These are types only and add nothing at run time. Several answers admit null, so a caller has to
 * allow for an empty body.
 */
import type { PageAnswer, PageQuery } from '../../kit';
import type { MemberInfo, MemberLevel, MemberPointRecord, MemberProfile } from './records';

/**
 * The four paged point lists share this shape and differ only in their paths.
 */
interface PointRecords {
  query: PageQuery;
  answer: PageAnswer<MemberPointRecord>;
}

declare module '../../app/http/endpoints' {
  interface Endpoints {
    'GET /api/member/profile': { answer: MemberProfile | null };
    'GET /api/member/level/list': { answer: PageAnswer<MemberLevel> | null };
    /** Fen. */
    'GET /api/member/summary/detail/sum-rest-trade-amount': { answer: number };
    'GET /api/quiran/member/profile/info': { answer: MemberInfo | null };
    'GET /api/quiran/member/point/list': PointRecords;
    'GET /api/member/point/expired': { answer: { point?: number } | null };
    'GET /api/member/point/history': PointRecords;
    'GET /api/member/point/up/list': PointRecords;
    'GET /api/member/point/down/list': PointRecords;
    'GET /api/quiran/member/level/list': { answer: readonly MemberLevel[] | null };
    /** The times are local, as "YYYY-MM-DD HH:mm:ss". */
    'GET /api/quiran/member/event/record/sign/list': {
      /**
       * The client sends the first and the last second of a month here.
       */
      query: PageQuery & { createdStartAt: string; createdEndAt: string };
      answer: PageAnswer<{ day: string }>;
    };
    'POST /api/quiran/member/event/record/sign': {
      body: { userId: number };
      answer: { success?: boolean } | null;
    };
  }
}
