import { ApiError } from '../app/hub';

/** The server's own words for a refusal. */
export const reasonOf = (failure: unknown) =>
  failure instanceof ApiError ? (failure.response?.body as { error?: string } | undefined)?.error : undefined;

/** The pay centre has no code for this case. */
export const isPaidAlready = (failure: unknown) =>
  failure instanceof ApiError && failure.status === 500 && reasonOf(failure) === '支付单已支付';
