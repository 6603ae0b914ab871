/*
 * Wraps each member request in a function that calls `api`. Most hand the answer through as it
 * comes; `getExpirePoint` evens out an empty answer, and `getMemberMonthSignList` works out the
 * bounds of a month.
 */
import { api, formatDate } from '../../app/hub';
import type { PageQuery } from '../../kit';

export const getMemberProfile = () => api('GET /api/member/profile');
export const getLevelPrivilegeList = () => api('GET /api/member/level/list');
export const stageTradeMount = () => api('GET /api/member/summary/detail/sum-rest-trade-amount');
export const getMemberInfo = () => api('GET /api/quiran/member/profile/info');
export const getMemberPoints = (query: PageQuery) => api('GET /api/quiran/member/point/list', { query });
export const getAllLevels = () => api('GET /api/quiran/member/level/list');

/**
 * A null body, a missing point and a point of 0 all come out as `{ point: 0 }`.
 */
export const getExpirePoint = () =>
  api('GET /api/member/point/expired').then((body) => (body?.point ? body : { point: 0 }));
export const getAllPoint = (query: PageQuery) => api('GET /api/member/point/history', { query });
export const getIncomePoint = (query: PageQuery) => api('GET /api/member/point/up/list', { query });
export const getExpendPoint = (query: PageQuery) => api('GET /api/member/point/down/list', { query });

/** The check-ins of the month that contains `date`. */
export function getMemberMonthSignList(date = new Date()) {
  // Local midnight on the first of the month.
  const startOf = (month: number) => new Date(date.getFullYear(), month).getTime();
  const createdStartAt = formatDate(startOf(date.getMonth()), 'Y-M-D h:m:s');
  // One second before the next month begins: for February 2024, "2024-02-29 23:59:59".
  const createdEndAt = formatDate(startOf(date.getMonth() + 1) - 1000, 'Y-M-D h:m:s');
  // One page of 31 rows covers the longest month at one check-in a day.
  return api('GET /api/quiran/member/event/record/sign/list', {
    query: { pageNo: 1, pageSize: 31, createdStartAt, createdEndAt },
  });
}
export const dailySign = (userId: number) =>
  api('POST /api/quiran/member/event/record/sign', { body: { userId } });
