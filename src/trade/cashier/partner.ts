import { isLinkSafety_async } from '../../app/hub';
import { pageAddress } from '../../app/screens/web-page/address';
import { isApiAddress } from '../../base/api-address';

/** The partner's own numbers, else the pay centre's. */
export const partnerOrderIds = (subOrderIds: readonly string[] | string | null | undefined, own: string) =>
  Array.isArray(subOrderIds) ? subOrderIds.join('、') : own;

/** The partner's page of an order, if it may be opened. It comes with a link, so anybody may have written it. */
export async function checkedPartnerPage(url: string | undefined) {
  const page = pageAddress(url);
  if (!page || isApiAddress(page.address)) return undefined;
  return page.isInner || (await isLinkSafety_async(page.address)) ? page.address : undefined;
}
