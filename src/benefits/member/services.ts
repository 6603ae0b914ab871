import { api } from '../../app/hub';
import type { PageQuery } from '../../kit';

export const getMemberProfile = () => api('GET /api/member/profile');
export const getLevelPrivilegeList = () => api('GET /api/member/level/list');
export const stageTradeMount = () => api('GET /api/member/summary/detail/sum-rest-trade-amount');
export const getMemberInfo = () => api('GET /api/quiran/member/profile/info');
export const getMemberPoints = (query: PageQuery) => api('GET /api/quiran/member/point/list', { query });
export const dailySign = (userId: number) =>
  api('POST /api/quiran/member/event/record/sign', { body: { userId } });
