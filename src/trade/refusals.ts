import { ApiError, reasonOf } from '../app/hub';

/** Matched by text: the pay centre has no error code for this case. */
export const isPaidAlready = (failure: unknown) =>
  failure instanceof ApiError && failure.status === 500 && reasonOf(failure) === '支付单已支付';
