import type { ApiError } from './answer';

/** Gateway errors: the shop's response was invalid or timed out. */
const GATEWAY_STATUSES = [502, 504];

/** Whether a request that was sent got no response, so that the server may have carried it out. */
export const isUnanswered = ({ status }: ApiError) => !status || GATEWAY_STATUSES.includes(status);

/** Whether a write may have been carried out although it failed. False for a refusal. */
export const mayHaveArrived = (failure: unknown): failure is ApiError =>
  !!(failure as Partial<ApiError> | undefined)?.isLostWrite;

/**
 * Names the place where a lost write shows, if it succeeded: `api(...).catch(ifUnanswered('…'))`. Without it the
 * shopper reads the default text.
 */
export const ifUnanswered =
  (notice: string) =>
  (failure: unknown): never => {
    if (mayHaveArrived(failure)) failure.notice = notice;
    throw failure;
  };
