import { isNumber, withDevicePrice } from '../../app/hub';

interface Priced {
  /** All prices are in fen. */
  price?: number;
  lowPrice?: number;
  /** The price adjusted to the App Store's price tiers. */
  iosPrice?: number | null;
  discountPrice?: number | null;
}
export interface Prices {
  now?: number;
  /** The original price, struck through. */
  before?: number;
}

function listPrice({ price, lowPrice, iosPrice }: Priced) {
  const { lowPrice: fen } = withDevicePrice({ lowPrice: price ?? lowPrice, iosPrice });
  return isNumber(fen) ? Number(fen) : undefined;
}

/** On cards a discount price of 0 means no discount; in strips and rankings it means free. */
export function pricesOf(item: Priced, kind: 'card' | 'strip' = 'card'): Prices {
  const before = listPrice(item);
  if (kind === 'strip' && (item.discountPrice === 0 || before === 0)) return { now: 0 };
  return item.discountPrice ? { now: item.discountPrice, before } : { now: before };
}
