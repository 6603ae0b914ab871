import { getApiOrigin } from '../../base/environment';
import { Modal, Toast, tapCount } from '../../kit';
import { isWechat, isWorkWechat } from '../../platform/flags';
import { networkState } from '../../platform/network';
import { ApiError, wordsOf } from '../http/answer';
import { HOME, getCurrentScreen } from '../navigation/state';
import { isBackward, type NavigationAction, type NavigationState } from '../navigation/types';
import { session } from '../session';
import { wechatAuthorize } from '../wechat';
import type { Dispatch } from './model';
import { alreadyReported } from './store';

const UPGRADING = '当前系统正在升级中，请稍后重试';

interface Failure {
  message?: string;
  notice?: string;
  isLostWrite?: boolean;
  response?: {
    statusCode?: number;
    text?: string;
    body?: unknown;
    isOutdated?: boolean;
  };
  req?: { url?: string };
}

interface ErrorHandlerOptions {
  navigation: () => NavigationState;
  /** Dispatches directly to the store: neither the tap gate nor the login gate may block these actions. */
  go: (action: NavigationAction) => void;
  currentPath: () => string;
  /** Loads again what the screens show, which a write without a response may have changed. */
  reloadShown: () => void;
}

/** While the shopper reads that a write may have succeeded, the reload that follows doesn't cover it with its failure. */
const NOTICE_MS = 5000;

/** Matches each browser's error message for a script that couldn't be fetched. */
const isCodeMissing = (failure: unknown) => /dynamically imported module|module script/.test(String(failure));

const toastLater = (text: string) => void setTimeout(() => Toast.info(text), 0);

/** Handles every failure that an effect didn't catch, with a toast, the login, or the upgrade page. */
export function createErrorHandler({ navigation, go, currentPath, reloadShown }: ErrorHandlerOptions) {
  let isUpdating = false;
  let noticeUntil = 0;
  /** The tap count at the last navigation, if that navigation went back. */
  let returnedAt: number | undefined;

  async function signedOut(dispatch: Dispatch) {
    session.clear();
    const user = await dispatch({ type: 'user/getBaseUser' });
    // A reload on return must not send a guest back to the login that they have just left.
    if (!user?.id && returnedAt === tapCount()) return Toast.info('请登录');
    if (isWechat && !isWorkWechat) return wechatAuthorize(currentPath());
    // A guest isn't logged out, so their cart stays.
    if (user?.id) void dispatch({ type: 'user/logout' }).catch(alreadyReported).finally(session.clear);
    Modal.dispatch(() => {
      if (getCurrentScreen(navigation()).routeName === 'Login') return;
      if (user?.id) go({ type: 'Navigation/RESET', actions: [{ routeName: HOME }] });
      go({ type: 'Navigation/NAVIGATE', routeName: 'Login', params: { needBack: true, reloadBack: true } });
    });
    Toast.info('请登录');
    return undefined;
  }

  const handle = (failure: unknown, dispatch: Dispatch) => {
    // Log only the text of a request's failure, since its URL can hold a secret. Any other failure is a bug.
    if (failure instanceof ApiError || isCodeMissing(failure)) console.log('[store]', String(failure));
    else console.error('[store]', failure);
    if (networkState().type === 'none')
      dispatch({ type: 'common/netWorkStatus', payload: { netWorkStatus: false } });
    const { response, notice, isLostWrite } = failure as Failure;
    if (isLostWrite) {
      noticeUntil = Date.now() + NOTICE_MS;
      reloadShown();
    }
    if (notice && response?.text !== UPGRADING) {
      toastLater(notice);
    } else if (!response) {
      if (!isUpdating && Date.now() > noticeUntil) toastLater('当前网络异常，请稍等重试');
    } else if (response.text === UPGRADING) {
      if (isUpdating) return;
      isUpdating = true;
      const uri = `${getApiOrigin()}/upgrade`;
      Modal.dispatch(() => {
        if (getCurrentScreen(navigation()).params['uri'] === uri) return;
        go({
          type: 'Navigation/NAVIGATE',
          routeName: 'WebPage',
          params: { uri, noBack: true, title: '升级中', transient: true },
        });
      });
    } else if (isUpdating) {
      return;
    } else if (!response.statusCode) {
      toastLater('网络异常，请稍等重试');
    } else if (response.statusCode === 401) {
      // A 401 from before the last login doesn't apply to the current user.
      if (!response.isOutdated) void signedOut(dispatch);
    } else {
      toastLater(wordsOf(response.body) ?? '当前网络异常，请稍后重试');
    }
  };

  return {
    handle,
    stepped(action: NavigationAction, before: NavigationState, after: NavigationState) {
      if (action.type !== 'Navigation/SET_PARAMS')
        returnedAt = isBackward(action) && after.index < before.index ? tapCount() : undefined;
    },
    /** The server responds again, so the upgrade is over. */
    answered() {
      isUpdating = false;
    },
  };
}
