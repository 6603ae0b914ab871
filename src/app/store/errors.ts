import { getApiOrigin } from '../../base/environment';
import { Modal, Toast } from '../../kit';
import { networkState } from '../../platform/network';
import { ApiError, wordsOf } from '../http/answer';
import { getCurrentScreen } from '../navigation/state';
import type { NavigationAction, NavigationState } from '../navigation/types';
import type { Dispatch } from './model';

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
    sentFrom?: string;
  };
  req?: { url?: string };
}

interface ErrorHandlerOptions {
  navigation: () => NavigationState;
  /** Dispatches directly to the store: neither the tap gate nor the login gate may block these actions. */
  go: (action: NavigationAction) => void;
  /** Called for a 401, with the screen that sent the request. */
  askForLogin: (sentFrom: string | undefined) => void;
  /** Loads again what the screens show, which a write without a response may have changed. */
  reloadShown: () => void;
}

/** While the shopper reads that a write may have succeeded, the reload that follows doesn't cover it with its failure. */
const NOTICE_MS = 5000;

/** Matches each browser's error message for a script that couldn't be fetched. */
const isCodeMissing = (failure: unknown) => /dynamically imported module|module script/.test(String(failure));

const toastLater = (text: string) => void setTimeout(() => Toast.info(text), 0);

/** Handles every failure that an effect didn't catch, with a toast, the login, or the upgrade page. */
export function createErrorHandler({ navigation, go, askForLogin, reloadShown }: ErrorHandlerOptions) {
  let isUpdating = false;
  let noticeUntil = 0;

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
      if (!response.isOutdated) askForLogin(response.sentFrom);
    } else {
      toastLater(wordsOf(response.body) ?? '当前网络异常，请稍后重试');
    }
  };

  return {
    handle,
    /** The server responds again, so the upgrade is over. */
    answered() {
      isUpdating = false;
    },
  };
}
