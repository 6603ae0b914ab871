import { useSyncExternalStore } from 'react';
import { useShop } from '../../app/hub';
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

/** What an activity does to the price at a moment of the server's clock; nothing once it is over. */
export function activityAt({ activity }: SkuActivity, now: number): PriceActivity | undefined {
  const kind = kinds[activity?.code ?? ''];
  const end = Number(activity?.expiredAt ?? 0);
  if (!kind || (end && now >= end)) return undefined;
  return { kind, phase: now < Number(activity?.startAt ?? 0) ? 'before' : 'on' };
}

const never = () => () => {};
const encode = (state: PriceActivity | undefined) => (state ? `${state.kind} ${state.phase}` : '');
const decoded: Record<string, PriceActivity | undefined> = {
  'presale before': { kind: 'presale', phase: 'before' },
  'presale on': { kind: 'presale', phase: 'on' },
  'drop before': { kind: 'drop', phase: 'before' },
  'drop on': { kind: 'drop', phase: 'on' },
};

/** The same as it is now. The component draws again when a start or an end comes, not with every second. */
export function usePriceActivity(offer: SkuActivity): PriceActivity | undefined {
  const clockLead = useShop(({ item }) => item?.clockLead ?? 0);
  const read = () => encode(activityAt(offer, Date.now() + clockLead));
  return decoded[useSyncExternalStore(offer.activity ? everySecond : never, read, read)];
}

interface Prices {
  /** What the shopper pays next, in fen: the page and the sheet show the same. */
  amount: number | undefined;
  /** The full price; it differs from the amount above when a deposit comes first. */
  total: number | undefined;
  /** Without any activity. */
  usual: number | undefined;
  /** Crossed out; 0 when there was none above the price. */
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
  // Unlike a missing price, a missing deposit is none.
  const amount = isPresale ? (activity?.extra?.deposit ?? 0) : total;
  return { amount, total, usual, original: total !== undefined && original > total ? original : 0 };
}

/** What an item costs at this moment in the form that is chosen, and the activity that makes it so. */
export function usePrices(
  { fullItemDTO }: Pick<FullItem, 'fullItemDTO'>,
  { selectedSku, activityForSku }: Choice,
): Prices & { priceActivity: PriceActivity | undefined } {
  const priceActivity = usePriceActivity(activityForSku);
  return { ...pricesOf(fullItemDTO, selectedSku, activityForSku, priceActivity), priceActivity };
}
