import type { BaseUser } from '../accounts/records';
import { agent } from './http/agent';

/** How long a successful check lets the user into guarded screens without another one. */
const VALID_FOR = 300_000;

let user: BaseUser | undefined;

/** The login gate's knowledge of who is signed in: the last answer of the user check, or nothing. */
export const session = {
  user: () => user,
  /** Whenever somebody has come or gone. */
  clear() {
    user = undefined;
    agent.newVisit();
  },
  async check(): Promise<BaseUser> {
    const { body, isOutdated } = await agent.get<BaseUser>('/api/user');
    if (isOutdated) return session.check();
    user = body;
    setTimeout(() => {
      if (user === body) user = undefined;
    }, VALID_FOR);
    return body;
  },
};
