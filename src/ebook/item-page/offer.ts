import type { Choice, PriceActivity } from '../../item';
import type { FullItem } from '../../item/records';

/** The one price of the page, in fen. An activity's price stands there even before the activity begins. */
export const getPrice = (
  { fullItemDTO }: Pick<FullItem, 'fullItemDTO'>,
  { activityForSku, selectedSku }: Choice,
) => activityForSku.activityPrice ?? selectedSku?.price ?? fullItemDTO.item.lowPrice;

/** What the book costs without any activity. */
export const getSkuPrice = ({ fullItemDTO: { skus, item } }: FullItem) => skus?.[0]?.price ?? item.lowPrice;

/** How the shopper stands to the book. */
export interface Standing {
  /** Paid, and its reading has begun. */
  isPayd: boolean;
  /** Paid in a presale, and still to come. */
  isPaydSell: boolean;
  isFreeItem: boolean;
  isFriendHelp: boolean;
  activity: PriceActivity | undefined;
}

export type TradeButton = 'addToCart' | 'buy' | 'friendHelp';

/** What stands beside the button to read. */
export function tradeButtonsOf({
  isPayd,
  isPaydSell,
  isFreeItem,
  isFriendHelp,
  activity,
}: Standing): TradeButton[] {
  const isPresell = activity?.kind === 'presale';
  const isForSale = !isPayd && !isFreeItem;
  const buttons: TradeButton[] = [];
  if (isForSale && !isPresell) buttons.push('addToCart');
  if (isForSale && !isPaydSell && (isPresell || !isFriendHelp)) buttons.push('buy');
  if (isFriendHelp) buttons.push('friendHelp');
  return buttons;
}
