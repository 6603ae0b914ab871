import type { BaseUser } from '../accounts/records';
import { ORDER_SEARCH_HISTORY_KEY } from '../base/constants';
import { clearStore, getStore, setStore } from '../base/storage';
import { agent } from './http/agent';
import { apiRequest } from './http/endpoints';

/** How long a successful check lets the user into guarded screens without another one. */
const LOGIN_CHECK_TTL_MS = 300_000;
/** Where the device keeps who is signed in. A browser's tabs share it. */
export const LAST_USER_KEY = 'lastUser';

let user: BaseUser | undefined;
let checking: Promise<BaseUser> | undefined;

const forgetOnDevice = () => void Promise.all([LAST_USER_KEY, ORDER_SEARCH_HISTORY_KEY].map(clearStore));

async function keepOnDevice({ id, nickname }: BaseUser) {
  // Both in one turn: a logout that follows must not be overwritten.
  const [last] = await Promise.all([session.last(), setStore(LAST_USER_KEY, { id, nickname })]);
  if (last?.id !== id) await clearStore(ORDER_SEARCH_HISTORY_KEY);
}

async function ask(): Promise<BaseUser> {
  const { body, isOutdated } = await apiRequest('GET /api/user').catch((failure) => {
    // A refusal of the guest says nothing about the user who has signed in since.
    if (failure.response?.isOutdated) return { body: undefined, isOutdated: true };
    // The login has run out: what the device keeps of its user goes with it.
    if (failure.status === 401) forgetOnDevice();
    throw failure;
  });
  if (isOutdated) return session.check();
  // An empty answer names nobody, so there is nothing to remember.
  if (!body) return {};
  user = body;
  void keepOnDevice(body);
  setTimeout(() => {
    if (user === body) user = undefined;
  }, LOGIN_CHECK_TTL_MS);
  return body;
}

/** The login gate's knowledge of who is signed in: the last answer of the user check, or nothing. */
export const session = {
  user: () => user,
  /** Called when a login ends. */
  clear() {
    session.reset();
    forgetOnDevice();
  },
  /** Called when a login begins, or changes in another tab. Leaves alone what is stored. */
  reset() {
    user = undefined;
    checking = undefined;
    agent.newVisit();
  },
  keepOnDevice,
  /** The last user that the server confirmed: without a network, the lessons on the device are theirs. */
  last: () => getStore<BaseUser>(LAST_USER_KEY),
  /** One request, however many ask at the same time: the start, a page that it opens, the login gate. */
  check(): Promise<BaseUser> {
    if (!checking) {
      const own = ask().finally(() => {
        if (checking === own) checking = undefined;
      });
      checking = own;
    }
    return checking;
  },
};
