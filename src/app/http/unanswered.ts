import { ApiError } from './answer';

/** Gateway errors: the shop's response was invalid or timed out. */
const GATEWAY_STATUSES = [502, 504];

/** Whether a write got no response, so that the server may have carried it out. False for a refusal. */
export const mayHaveArrived = (failure: unknown): failure is ApiError =>
  failure instanceof ApiError && (!failure.status || GATEWAY_STATUSES.includes(failure.status));

/**
 * For a write that must not be repeated blindly: `api(...).catch(ifUnanswered('…'))`. It still fails, but if
 * there was no response the shopper sees this text instead of the default one, which suggests a retry.
 */
export const ifUnanswered =
  (notice: string) =>
  (failure: unknown): never => {
    if (mayHaveArrived(failure)) failure.notice = notice;
    throw failure;
  };
