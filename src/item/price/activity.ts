import { useSyncExternalStore } from 'react';
import { useShop } from '../../app/hub';
import { everySecond } from '../../kit';
import type { FullItemDTO, Sku, SkuActivity } from '../records';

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

export interface Prices {
  /** What the shopper pays next, in fen: the page and the sheet show the same. */
  amount: number;
  /** Without any activity. */
  usual: number;
  /** Crossed out; 0 when there was none above the price. */
  original: number;
}

export function pricesOf(
  { item }: Pick<FullItemDTO, 'item'>,
  sku: Sku | undefined,
  { activity, activityPrice }: SkuActivity,
  state: PriceActivity | undefined,
): Prices {
  const usual = (sku ? (sku.price ?? item.lowPrice) : item.lowPrice) ?? 0;
  const original = sku?.extraPrice?.originalPrice ?? 0;
  const isDropped = state?.kind === 'drop' && state.phase === 'on';
  const amount =
    state?.kind === 'presale'
      ? (activity?.extra?.deposit ?? 0)
      : isDropped
        ? (activityPrice ?? usual)
        : usual;
  // Of a deposit there is no former price.
  const compared = state?.kind === 'presale' ? (activityPrice ?? usual) : amount;
  return { amount, usual, original: original > compared ? original : 0 };
}
