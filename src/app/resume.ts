import { getStore } from '../base/storage';
import { delay } from '../base/text';
import { getCurrentScreen } from './navigation/state';
import { resetTo } from './navigation/steps';
import type { NavigationAction, NavigationState } from './navigation/types';
import { alreadyReported } from './store/store';
import { hasUnsentPost, unsentPostOf } from './unsent-post';
import type { BaseUser } from '../accounts/records';

interface ResumeOptions {
  getNavigation: () => NavigationState;
  dispatch: (action: NavigationAction) => void;
  /** Asks the server, since the store has no user yet at startup. */
  getUser: () => Promise<BaseUser | undefined>;
}

/** Reopens what an earlier run left unfinished: a password reset or an unsent post. */
export async function resumeUnfinished({ getNavigation, dispatch, getUser }: ResumeOptions) {
  const screen = getCurrentScreen(getNavigation());
  const isResetting = screen.routeName === 'ForgotPwd' && !!screen.params['passwordUnsafe'];
  if ((await getStore('passwordUnsafe')) && !isResetting && (await getUser())?.id) {
    await delay(500);
    const params = { passwordUnsafe: true, verified: true };
    if (screen.routeName === 'Advertisement') dispatch(resetTo([['ForgotPwd', params]]));
    else dispatch({ type: 'Navigation/NAVIGATE', routeName: 'ForgotPwd', params });
    return;
  }
  if (!(await hasUnsentPost()) || screen.routeName === 'ForumPost') return;
  const user = await getUser().catch(alreadyReported);
  if (!(await unsentPostOf(user?.id))) return;
  await delay(500);
  dispatch(resetTo([['ForumPost', { type: 4 }]], 'Discover'));
}
