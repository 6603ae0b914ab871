/*
 * Turns each gift card action into one typed `api` call and shapes the arguments as the server
 * expects them. The two binding calls also share a handler for requests that got no answer.
 */
import { api, ifUnanswered } from '../../app/hub';
import type { PageQuery } from '../../kit';
import type { PassData } from './records';

/**
 * A card may be bound even though no answer came, so the message sends the shopper to the card
 * list first.
 */
const ifCardUnanswered = ifUnanswered('未收到绑定结果，礼品卡可能已绑定，请先查看礼品卡列表');

export const getCardList = (query: PageQuery & { history: boolean }) =>
  api('GET /api/promotion/user/card/paging', { query });
export const getCardNums = () => api('GET /api/promotion/user/card/summary');
export const getCardHistoryUse = (query: PageQuery & { benefitId: string }) =>
  api('GET /api/promotion/user/card/usage', { query });
export const exchangeCard = (resourceCode: string) =>
  api('POST /api/promotion/user/card/exchange', { body: { resourceCode } }).catch(ifCardUnanswered);

export const verifyTradeVerificationCode = (query: { verificationCode: string; mobile: string }) =>
  api('GET /api/promotion/verify/check', { query });
/**
 * The ids 'a', '' and 'b' are sent as "a,,b", so a line without an id keeps its place.
 */
export const getCardPassList = ({ activityIds, ...query }: PageQuery & Omit<PassData, 'phone'>) =>
  api('GET /api/promotion/user/card/pagingByOrder', {
    query: { ...query, activityIds: activityIds.join(',') },
  });
/**
 * The phone number is taken out of the body and sent under the name `checkKey`.
 */
export const bindAllCard = ({ phone, ...body }: PassData) =>
  api('POST /api/promotion/user/card/exchangeByOrder', { body: { ...body, checkKey: phone } }).catch(
    ifCardUnanswered,
  );
