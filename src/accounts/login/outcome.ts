import type { BaseUser } from '../../app/base-user';
import type { LoginAnswer, SafeUser } from '../records';

interface LoginResult {
  /** Missing if the social account isn't linked to a shop account. */
  user?: BaseUser;
  passwordSafe: boolean;
}

const isUser = (value: unknown): value is SafeUser => typeof value === 'object' && value !== null;

/**
 * Parses a social login's response. Code "200" at the top or in `baseUser` means signed in; the user is then
 * the record in `baseUser.userId`, or `baseUser` itself. A missing `passwordSafe` counts as safe.
 */
export function socialLoginResult(answer: LoginAnswer | null): LoginResult {
  const { code, baseUser } = answer ?? {};
  const inner = isUser(baseUser?.userId) ? baseUser.userId : undefined;
  const passwordSafe = baseUser?.passwordSafe !== false && inner?.passwordSafe !== false;
  const signedIn = code === '200' || baseUser?.code === '200';
  return { ...(signedIn && { user: inner ?? (baseUser as BaseUser) }), passwordSafe };
}
