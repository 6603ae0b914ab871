import { getStore } from '../base/storage';
import { delay } from '../base/text';
import { openTabs } from '../platform/open-tabs';
import { dispatchStep } from './navigation/commands';
import { getCurrentScreen } from './navigation/state';
import { resetTo } from './navigation/steps';
import type { BaseUser } from './base-user';
import type { NavigationState } from './navigation/types';
import { session } from './session';
import { alreadyReported } from './store/store';
import { hasUnsentPost, UNSENT_POST_KEY, unsentPostOf } from './unsent-post';

interface ResumeOptions {
  getNavigation: () => NavigationState;
  /** Asks the server, since the store has no user yet at startup. */
  getUser: () => Promise<BaseUser | undefined>;
}

const SETTLING_MS = 500;

export async function resumeUnfinished({ getNavigation, getUser }: ResumeOptions) {
  const current = () => getCurrentScreen(getNavigation());
  const { routeName, params } = current();
  const isResetting = routeName === 'ForgotPwd' && !!params['passwordUnsafe'];
  // Doesn't ask the server: a weak password must be replaced even if the login check fails.
  if ((await getStore('passwordUnsafe')) && !isResetting && (await session.last())) {
    await delay(SETTLING_MS);
    const reset = { passwordUnsafe: true, verified: true };
    if (current().routeName === 'Advertisement') dispatchStep(resetTo([['ForgotPwd', reset]]));
    else dispatchStep({ type: 'Navigation/NAVIGATE', routeName: 'ForgotPwd', params: reset });
    return;
  }
  // Never in place of a page that the shopper has opened.
  const isAtHome = () => ['Index', 'Advertisement'].includes(current().routeName);
  if (!isAtHome() || !(await hasUnsentPost())) return;
  // The shopper is still writing it in another tab.
  if (await openTabs.isHeld(UNSENT_POST_KEY)) return;
  const user = await getUser().catch(alreadyReported);
  if (!(await unsentPostOf(user?.id))) return;
  await delay(SETTLING_MS);
  if (isAtHome()) dispatchStep(resetTo([['ForumPost', { type: 4 }]], 'Discover'));
}
