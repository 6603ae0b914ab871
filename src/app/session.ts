import type { BaseUser } from './base-user';
import { ORDER_SEARCH_HISTORY_KEY } from '../base/constants';
import { clearStore, getStore, setStore } from '../base/storage';
import { agent } from './http/agent';
import { apiRequest } from './http/endpoints';

/** How long a successful login check stays valid for guarded screens. */
const LOGIN_CHECK_TTL_MS = 300_000;
/** The storage key of the signed-in user. A browser's tabs share it. */
export const LAST_USER_KEY = 'lastUser';

/** Of a user whose login has expired, only the id is kept. */
interface StoredUser extends BaseUser {
  hasExpired?: boolean;
}

let user: BaseUser | undefined;
let checking: Promise<BaseUser> | undefined;
let hasExpired = false;
/** Counts the changes to the user's record: a check from before one gives an old record. */
let changes = 0;

const stored = () => getStore<StoredUser>(LAST_USER_KEY);
const forgetOnDevice = () => void Promise.all([LAST_USER_KEY, ORDER_SEARCH_HISTORY_KEY].map(clearStore));

async function keepOnDevice({ id, nickname }: BaseUser) {
  // Read and write in the same tick, so that a later logout isn't overwritten.
  const [last] = await Promise.all([session.last(), setStore(LAST_USER_KEY, { id, nickname })]);
  if (last?.id !== id) await clearStore(ORDER_SEARCH_HISTORY_KEY);
}

/** Keeps the id, so that other tabs can tell an expired login from a logout. */
async function expireOnDevice() {
  void clearStore(ORDER_SEARCH_HISTORY_KEY);
  const last = await session.last();
  if (last && hasExpired) await setStore(LAST_USER_KEY, { id: last.id, hasExpired } satisfies StoredUser);
}

async function fetchUser(): Promise<BaseUser> {
  const changesBefore = changes;
  const { body, isOutdated } = await apiRequest('GET /api/user').catch((failure) => {
    // A 401 sent before the last login doesn't apply to the new user.
    if (failure.response?.isOutdated) return { body: undefined, isOutdated: true };
    if (failure.status === 401) {
      user = undefined;
      hasExpired = true;
      void expireOnDevice();
    }
    throw failure;
  });
  if (isOutdated || changes !== changesBefore) return session.check();
  // An empty response has no user to remember.
  if (!body) return {};
  user = body;
  hasExpired = false;
  agent.loginConfirmed();
  void keepOnDevice(body);
  setTimeout(() => {
    if (user === body) user = undefined;
  }, LOGIN_CHECK_TTL_MS);
  return body;
}

/** The login state for guarded routes: the result of the last user check, if any. */
export const session = {
  user: () => user,
  /** Called when a login ends. */
  clear() {
    session.reset();
    forgetOnDevice();
  },
  /** Called when a login begins, or changes in another tab. Doesn't touch storage. */
  reset() {
    user = undefined;
    checking = undefined;
    hasExpired = false;
    agent.newVisit();
  },
  /** Called when the server has refused the login. The user's data stays until the next login, or until they give up. */
  expire() {
    session.reset();
    hasExpired = true;
    void expireOnDevice();
  },
  hasExpired: () => hasExpired,
  keepOnDevice,
  stored,
  /** The last user confirmed by the server. Offline, the downloaded lessons are taken to be this user's. */
  async last() {
    const last = await stored();
    return last?.hasExpired ? undefined : last;
  },
  /** Concurrent callers (the startup, a page, the login gate) share one request. */
  check(): Promise<BaseUser> {
    if (!checking) {
      const own = fetchUser().finally(() => {
        if (checking === own) checking = undefined;
      });
      checking = own;
    }
    return checking;
  },
  /** Called after a change to the user's record, so that no check from before it is used. */
  noteChange() {
    changes += 1;
    checking = undefined;
  },
};
