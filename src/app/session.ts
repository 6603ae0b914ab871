import type { BaseUser } from '../accounts/records';
import { clearStore, getStore, setStore } from '../base/storage';
import { agent } from './http/agent';
import { apiRequest } from './http/endpoints';

/** How long a successful check lets the user into guarded screens without another one. */
const LOGIN_CHECK_TTL_MS = 300_000;
const LAST = 'lastUser';

let user: BaseUser | undefined;
let checking: Promise<BaseUser> | undefined;

async function ask(): Promise<BaseUser> {
  const { body, isOutdated } = await apiRequest('GET /api/user').catch((failure) => {
    // A refusal of the guest says nothing about the user who has signed in since.
    if (failure.response?.isOutdated) return { body: undefined, isOutdated: true };
    // The login has run out: its user's name goes with it.
    if (failure.status === 401) void clearStore(LAST);
    throw failure;
  });
  if (isOutdated) return session.check();
  // An empty answer names nobody, so there is nothing to remember.
  if (!body) return {};
  user = body;
  void setStore(LAST, { id: body.id, nickname: body.nickname });
  setTimeout(() => {
    if (user === body) user = undefined;
  }, LOGIN_CHECK_TTL_MS);
  return body;
}

/** The login gate's knowledge of who is signed in: the last answer of the user check, or nothing. */
export const session = {
  user: () => user,
  /** Called at every login and logout. */
  clear() {
    user = undefined;
    checking = undefined;
    void clearStore(LAST);
    agent.newVisit();
  },
  /** The last user that the server confirmed: without a network, the lessons on the device are theirs. */
  last: () => getStore<BaseUser>(LAST),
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
