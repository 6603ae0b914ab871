import { randomUUID } from 'node:crypto';
import { owned, state } from '../core/state';
import { MINUTE_MS } from '../core/time';

/** The partner applications that the user has authorised. */
export const consentsOf = owned('application consents', () => new Set<string>());

const CODE_TTL_MS = 10 * MINUTE_MS;
const codes = () =>
  state('oauth codes', () => new Map<string, { appId: string; userId: number; until: number }>());

export function issueCode(appId: string, userId: number) {
  const code = randomUUID();
  codes().set(code, { appId, userId, until: Date.now() + CODE_TTL_MS });
  return code;
}

/** The user id for an authorisation code. A code is valid once, and only for the application it was issued to. */
export function redeemCode(appId: string, code = '') {
  const grant = codes().get(code);
  codes().delete(code);
  return grant?.appId === appId && grant.until > Date.now() ? grant.userId : undefined;
}
