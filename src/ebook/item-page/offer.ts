import { numberOf } from '../../app/hub';
import type { Choice, PriceActivity } from '../../item';
import type { FullItem } from '../../item/records';

/** The first amount that the server has sent. */
export const firstAmount = (...amounts: (number | null | undefined)[]) =>
  amounts.map(numberOf).find((amount) => amount !== undefined);

/** The price that the page shows, in fen. An activity's price is shown even before the activity starts. */
export const getPrice = (
  { fullItemDTO }: Pick<FullItem, 'fullItemDTO'>,
  { activityForSku, selectedSku }: Choice,
) => firstAmount(activityForSku.activityPrice, selectedSku?.price, fullItemDTO.item.lowPrice);

/** What the book costs without any activity. */
export const getSkuPrice = ({ fullItemDTO: { skus, item } }: Pick<FullItem, 'fullItemDTO'>) =>
  firstAmount(skus?.[0]?.price, item.lowPrice);

/** The user's purchase state for the book, and the offers that apply. */
export interface PurchaseState {
  /** Paid and released for reading. */
  isPayd: boolean;
  /** Paid in a presale, but not yet released. */
  isPaydSell: boolean;
  isFreeItem: boolean;
  isFriendHelp: boolean;
  activity: PriceActivity | undefined;
}

export type TradeButton = 'addToCart' | 'buy' | 'friendHelp';

/** The purchase buttons shown beside the read button. */
export function tradeButtonsOf({
  isPayd,
  isPaydSell,
  isFreeItem,
  isFriendHelp,
  activity,
}: PurchaseState): TradeButton[] {
  const isPresell = activity?.kind === 'presale';
  const isForSale = !isPayd && !isFreeItem;
  const buttons: TradeButton[] = [];
  if (isForSale && !isPresell) buttons.push('addToCart');
  if (isForSale && !isPaydSell && (isPresell || !isFriendHelp)) buttons.push('buy');
  if (isFriendHelp) buttons.push('friendHelp');
  return buttons;
}
