import { ApiError } from './answer';

/** A gateway says that the shop's answer was broken or late. */
const GATEWAY_STATUSES = [502, 504];

/** Whether a write got no answer, so that it may have been carried out. After a refusal it was not. */
export const mayHaveArrived = (failure: unknown): failure is ApiError =>
  failure instanceof ApiError && (!failure.status || GATEWAY_STATUSES.includes(failure.status));

/**
 * For a write that must not be repeated blindly: `api(...).catch(ifUnanswered('…'))`. It still fails, but without an
 * answer the shopper is told this text in place of the usual one, which invites a retry.
 */
export const ifUnanswered =
  (notice: string) =>
  (failure: unknown): never => {
    if (mayHaveArrived(failure)) failure.notice = notice;
    throw failure;
  };
