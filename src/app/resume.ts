import { getStore } from '../base/storage';
import { delay } from '../base/text';
import { HOME, getCurrentScreen } from './navigation/state';
import type { NavigationAction, NavigationState } from './navigation/types';
import { hasUnsentPost, unsentPostOf } from './unsent-post';
import type { BaseUser } from '../accounts/records';

interface ResumeOptions {
  getNavigation: () => NavigationState;
  dispatch: (action: NavigationAction) => void;
  /** Waits for the server's word, which a start is quicker than. */
  getUser: () => Promise<BaseUser | undefined>;
}

/** Takes the user to what an earlier run left unfinished: a password to be reset, or a post not sent. */
export async function resumeUnfinished({ getNavigation, dispatch, getUser }: ResumeOptions) {
  const screen = getCurrentScreen(getNavigation());
  const isResetting = screen.routeName === 'ForgotPwd' && !!screen.params['passwordUnsafe'];
  if ((await getStore('passwordUnsafe')) && !isResetting && (await getUser())?.id) {
    await delay(500);
    const target = {
      routeName: 'ForgotPwd',
      params: { passwordUnsafe: true, verified: true },
    };
    const overAd = screen.routeName === 'Advertisement';
    dispatch(
      overAd
        ? { type: 'Navigation/RESET', actions: [{ routeName: HOME }, target] }
        : { type: 'Navigation/NAVIGATE', ...target },
    );
    return;
  }
  if (!(await hasUnsentPost()) || screen.routeName === 'ForumPost') return;
  const user = await getUser().catch(() => undefined);
  if (!(await unsentPostOf(user?.id))) return;
  await delay(500);
  const home = { routeName: HOME, action: { routeName: 'Discover' } };
  dispatch({ type: 'Navigation/RESET', actions: [home, { routeName: 'ForumPost', params: { type: 4 } }] });
}
