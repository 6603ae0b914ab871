import {
  getJumpToGoldCardParams,
  ignoreFailure,
  isLinkSafety_async,
  isWeb,
  useIsFocusedRef,
  useNavigation,
} from '../../app/hub';
import { pageAddress } from '../../app/screens/web-page/address';
import { isApiAddress } from '../../base/api-address';
import { Toast } from '../../kit';
import { leavePage } from '../../platform/browser-page';

/** The partner's order numbers, or else the pay centre's. */
export const partnerOrderIds = (subOrderIds: readonly string[] | string | null | undefined, own: string) =>
  Array.isArray(subOrderIds) ? subOrderIds.join('、') : own;

/** The partner's order page, if it is safe to open. The URL comes from a link, so it is untrusted. */
async function checkedPartnerPage(url: string | undefined) {
  const page = pageAddress(url);
  if (!page || isApiAddress(page.address)) return undefined;
  return page.isInner || (await isLinkSafety_async(page.address)) ? page.address : undefined;
}

/** Opens that page in place of this one. */
export function usePartnerOrderPage(url: string | undefined) {
  const { replace } = useNavigation();
  const stillFocused = useIsFocusedRef();
  return async () => {
    // A failed check gets the same message as a refused address.
    const address = await checkedPartnerPage(url).catch(ignoreFailure);
    if (!stillFocused.current) return;
    if (!address) return void Toast.info('暂时无法打开订单页面');
    if (isWeb) return leavePage(address);
    const { routeName, ...page } = getJumpToGoldCardParams(address);
    replace(routeName, page);
  };
}
