import { isApiAddress } from '../../../base/api-address';
import { getApiOrigin } from '../../../base/environment';
import { stringify } from '../../../base/query';
import { Modal } from '../../../kit';
import { isWeb, isWechat } from '../../../platform/flags';
import { page } from '../../../platform/page';
import { leavePage } from '../../../platform/browser-page';
import { openUrlUnchecked } from '../../../platform/linking';
import type { NavigationAction } from '../../navigation/types';
import { trackEvent } from '../../tracking/events';

/** The URL at which the server issues the code that identifies the user to a partner. */
export function getOauthUrl(query?: object | string): string {
  const origin = isWeb ? `${page.scheme}://${page.host}` : getApiOrigin();
  const text = typeof query === 'object' ? `?${stringify(query)}` : (query ?? '');
  return `${origin}/api/oauth2/code${text}`;
}

/** The route for the travel partner's page, which may request the user's identity and open our cashier. */
export const getJumpToGoldCardParams = (uri: string) => ({
  routeName: 'GoldCardWebpage' as const,
  uri,
  title: 'Norvel旅游频道',
  useRules: ['oauth', 'goldCardCashier'],
  allowHandleBack: false,
  isChecked: true as const,
});

/** Warns that a partner's page is about to open, then opens it. */
export function openGoldUrlModal(
  { dispatch }: { dispatch: (action: NavigationAction) => void },
  address: string,
) {
  if (isApiAddress(address)) return;
  const enter = () => {
    // WeChat can't open new windows.
    if (isWeb) return isWechat ? leavePage(address) : void openUrlUnchecked(address);
    trackEvent({ eventId: 'enter_gold_card', category: '金卡频道', action: '进入金卡频道成功' });
    const { routeName, ...params } = getJumpToGoldCardParams(address);
    return dispatch({ type: 'Navigation/NAVIGATE', routeName, params });
  };
  Modal.confirm('即将进入第三方平台', '您即将进入Norvel旅游频道', enter, '确认');
}

/**
 * Calls `request` every `periodMs`, up to `times` times, until it is stopped or fails. Calls don't wait for
 * earlier responses.
 */
export function pollingRequest<Argument, Result>(
  request: (argument: Argument) => Promise<Result>,
  argument: Argument,
  periodMs = 2000,
  times = 5,
  onResult?: (result: Result, stop: () => void) => void,
  onError?: (error: unknown, stop: () => void) => void,
) {
  let calls = 0;
  const stop = () => clearInterval(timer);
  const timer = setInterval(async () => {
    if (calls++ >= times) return stop();
    try {
      const result = await request(argument);
      onResult?.(result, stop);
    } catch (error) {
      stop();
      onError?.(error, stop);
    }
  }, periodMs);
}
