import { isLinkSafety_async } from '../../app/hub';
import { pageAddress } from '../../app/screens/web-page/address';
import { isApiAddress } from '../../base/api-address';

/** The partner's order numbers, or else the pay centre's. */
export const partnerOrderIds = (subOrderIds: readonly string[] | string | null | undefined, own: string) =>
  Array.isArray(subOrderIds) ? subOrderIds.join('、') : own;

/** The partner's order page, if it is safe to open. The URL comes from a link, so it is untrusted. */
export async function checkedPartnerPage(url: string | undefined) {
  const page = pageAddress(url);
  if (!page || isApiAddress(page.address)) return undefined;
  return page.isInner || (await isLinkSafety_async(page.address)) ? page.address : undefined;
}
