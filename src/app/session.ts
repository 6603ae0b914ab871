import type { BaseUser } from '../accounts/records';
import { ORDER_SEARCH_HISTORY_KEY } from '../base/constants';
import { clearStore, getStore, setStore } from '../base/storage';
import { agent } from './http/agent';
import { apiRequest } from './http/endpoints';

/** How long a successful login check stays valid for guarded screens. */
const LOGIN_CHECK_TTL_MS = 300_000;
/** The storage key of the signed-in user. A browser's tabs share it. */
export const LAST_USER_KEY = 'lastUser';

let user: BaseUser | undefined;
let checking: Promise<BaseUser> | undefined;

const forgetOnDevice = () => void Promise.all([LAST_USER_KEY, ORDER_SEARCH_HISTORY_KEY].map(clearStore));

async function keepOnDevice({ id, nickname }: BaseUser) {
  // Read and write in the same tick, so that a later logout isn't overwritten.
  const [last] = await Promise.all([session.last(), setStore(LAST_USER_KEY, { id, nickname })]);
  if (last?.id !== id) await clearStore(ORDER_SEARCH_HISTORY_KEY);
}

async function fetchUser(): Promise<BaseUser> {
  const { body, isOutdated } = await apiRequest('GET /api/user').catch((failure) => {
    // A 401 sent before the last login doesn't apply to the new user.
    if (failure.response?.isOutdated) return { body: undefined, isOutdated: true };
    // The login has expired, so remove the user's data from the device.
    if (failure.status === 401) forgetOnDevice();
    throw failure;
  });
  if (isOutdated) return session.check();
  // An empty response has no user to remember.
  if (!body) return {};
  user = body;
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
    agent.newVisit();
  },
  keepOnDevice,
  /** The last user confirmed by the server. Offline, the downloaded lessons are taken to be this user's. */
  last: () => getStore<BaseUser>(LAST_USER_KEY),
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
};
