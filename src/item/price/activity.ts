import { useSyncExternalStore } from 'react';
import { useShop, timeOf } from '../../app/hub';
import { everySecond } from '../../kit';
import type { Choice } from '../cache';
import type { FullItem, FullItemDTO, Sku, SkuActivity } from '../records';

export interface PriceActivity {
  kind: 'presale' | 'drop';
  /** Announced, or running. */
  phase: 'before' | 'on';
}

const kinds: Record<string, PriceActivity['kind']> = {
  presell: 'presale',
  simple: 'drop',
  simpleCategory: 'drop',
};

/** The price activity at the given server time; undefined once it is over. */
export function activityAt({ activity }: SkuActivity, now: number): PriceActivity | undefined {
  const kind = kinds[activity?.code ?? ''];
  const end = timeOf(activity?.expiredAt ?? 0);
  if (!kind || (end && now >= end)) return undefined;
  return { kind, phase: now < timeOf(activity?.startAt ?? 0) ? 'before' : 'on' };
}

const never = () => () => {};
const encode = (state: PriceActivity | undefined) => (state ? `${state.kind} ${state.phase}` : '');
const decoded: Record<string, PriceActivity | undefined> = {
  'presale before': { kind: 'presale', phase: 'before' },
  'presale on': { kind: 'presale', phase: 'on' },
  'drop before': { kind: 'drop', phase: 'before' },
  'drop on': { kind: 'drop', phase: 'on' },
};

/** The current price activity. Re-renders when it starts or ends, not every second. */
export function usePriceActivity(offer: SkuActivity): PriceActivity | undefined {
  const clockLead = useShop(({ item }) => item?.clockLead ?? 0);
  const read = () => encode(activityAt(offer, Date.now() + clockLead));
  return decoded[useSyncExternalStore(offer.activity ? everySecond : never, read, read)];
}

interface Prices {
  /** The amount due now, in fen. Shared by the page and the SKU sheet. */
  amount: number | undefined;
  /** The full price; it differs from the amount above when a deposit comes first. */
  total: number | undefined;
  /** The price without any activity. */
  usual: number | undefined;
  /** The struck-through price; 0 if it isn't above the current price. */
  original: number;
}

export function pricesOf(
  { item }: Pick<FullItemDTO, 'item'>,
  sku: Sku | undefined,
  { activity, activityPrice }: SkuActivity,
  state: PriceActivity | undefined,
): Prices {
  const usual = sku?.price ?? item.lowPrice ?? undefined;
  const original = sku?.extraPrice?.originalPrice ?? 0;
  const isDropped = state?.kind === 'drop' && state.phase === 'on';
  const isPresale = state?.kind === 'presale';
  const total = isPresale || isDropped ? (activityPrice ?? usual) : usual;
  // A missing deposit counts as 0, whereas a missing price stays undefined.
  const amount = isPresale ? (activity?.extra?.deposit ?? 0) : total;
  return {
    amount,
    total,
    usual,
    original: total !== undefined && Number(original) > Number(total) ? original : 0,
  };
}

/** The current prices of the selected SKU, and the activity behind them. */
export function usePrices(
  { fullItemDTO }: Pick<FullItem, 'fullItemDTO'>,
  { selectedSku, activityForSku }: Choice,
): Prices & { priceActivity: PriceActivity | undefined } {
  const priceActivity = usePriceActivity(activityForSku);
  return { ...pricesOf(fullItemDTO, selectedSku, activityForSku, priceActivity), priceActivity };
}
