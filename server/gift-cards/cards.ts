/*
 * Stores gift cards and works out their balance and status. What a card holds follows from its
 * face value and usage records, so money moves only by adding a record through `recordUsage`.
 * `allCards` joins the seeded cards with those issued by orders, and the other lookups build on
 * it. They return the stored objects, so setting `userId` on one binds it.
 */
import type { GiftCardUsage } from '../../src/benefits/gift-cards/records';
import { sumOf } from '../core/lists';
import { state } from '../core/state';
import { ago, DAY_MS } from '../core/time';
import { issuedCards } from '../orders/grants';
import { SHOPPER } from '../stand-in/shoppers';

const VALID_DAYS = 3 * 365;

/** The types of a gift card's usage records. */
export const SPENT = 1;
/**
 * The order was given up before it was paid; `deduction.ts` chooses between this and a refund.
 */
export const CANCELLED = -1;
export const REFUNDED = -2;

/** Amounts are in fen. */
export interface Card {
  id: number;
  number: string;
  secret: string;
  faceValue: number;
  startAt: number;
  expiredAt: number;
  /** The oldest first. The balance is calculated from these. */
  usages: Required<GiftCardUsage>[];
  /** The user who has bound the card. */
  userId?: number;
  /** The order in which the card was bought. */
  orderId?: number;
  /**
   * Limits the card to goods of type 3.
   */
  isForEbooks?: boolean;
  /**
   * A void card counts as expired, whatever its dates and balance.
   */
  isVoid?: boolean;
}

/**
 * Deltas are positive for all types: spending takes away, the other types give back. The first
 * seeded card has 10000 - 4580 + 4580 - 9000 = 1000 fen left.
 */
export const balanceOf = ({ faceValue, usages }: Card) =>
  faceValue - sumOf(usages, ({ type, delta }) => (type === SPENT ? delta : -delta));

export function recordUsage(
  card: Card,
  type: number,
  delta: number,
  eventId: number,
  createdAt = Date.now(),
) {
  // Worked out before the record is added, or the delta would count twice.
  const remain = balanceOf(card) + (type === SPENT ? -delta : delta);
  // A card can neither go below zero nor hold more than its face value; a breach throws before
  // anything is stored.
  if (remain < 0 || remain > card.faceValue) throw new Error(`Card ${card.number} would hold ${remain}`);
  card.usages.push({ id: card.usages.length + 1, eventId, type, delta, remain, createdAt });
}

const periodFrom = (startAt: number) => ({ startAt, expiredAt: startAt + VALID_DAYS * DAY_MS });

function seed(): Card[] {
  // `more` is spread last, so it can replace any default.
  const card = (id: number, yuan: number, daysAgo: number, more?: Partial<Card>): Card => ({
    id,
    number: String(8800_2025_0000 + id),
    secret: `${id}`.padEnd(16, '0'),
    faceValue: yuan * 100,
    ...periodFrom(ago(daysAgo)),
    usages: [],
    ...more,
  });
  const mine = { userId: SHOPPER.id };
  const [begun, usedUp] = [card(1, 100, 200, mine), card(2, 50, 400, mine)];
  // These calls must run from the oldest to the latest, since each stores the balance left at that
  // point.
  recordUsage(begun, SPENT, 4580, 620_250_000_118, ago(150));
  recordUsage(begun, CANCELLED, 4580, 620_250_000_118, ago(149.99));
  recordUsage(begun, SPENT, 9000, 620_250_000_164, ago(96));
  recordUsage(usedUp, SPENT, 5000, 620_250_000_031, ago(380));
  // Card 3 began 60 days more than its validity ago, so it has been expired for 60 days.
  return [
    begun,
    usedUp,
    card(3, 200, VALID_DAYS + 60, mine),
    card(4, 100, 300, { ...mine, isVoid: true }),
    // Not bound yet; the README lists their secrets.
    card(5, 20, 10, { secret: '8800000000000020' }),
    card(6, 1000, 10, { secret: '8800000000001000' }),
    card(7, 50, 10, { secret: '8800000000000050', isForEbooks: true }),
  ];
}

/** All gift cards: the seeded ones and those bought in orders. */
export function allCards(): Card[] {
  const cards = state('gift cards', seed);
  // Cards from orders are added when the list is read. The number tells which are already there,
  // so repeated calls add no duplicates and keep existing usages.
  for (const { number, secret, faceValue, orderId, issuedAt } of issuedCards())
    if (!cards.some((card) => card.number === number))
      cards.push({
        id: cards.length + 1,
        number,
        secret,
        faceValue,
        orderId,
        ...periodFrom(issuedAt),
        usages: [],
      });
  return cards;
}

export function statusOf(card: Card): 'available' | 'expired' | 'used' {
  // Checked before the balance, so an expired card with nothing left is `expired`, not `used`.
  if (card.isVoid || card.expiredAt < Date.now()) return 'expired';
  return balanceOf(card) > 0 ? 'available' : 'used';
}

export const cardsOf = (userId: number) => allCards().filter((card) => card.userId === userId);
export const usableCardsOf = (userId: number) =>
  cardsOf(userId).filter((card) => statusOf(card) === 'available');

export const activityOf = ({ isForEbooks, startAt, expiredAt }: Card) => ({
  id: isForEbooks ? 802 : 801,
  shopId: 0,
  startAt,
  expiredAt,
  extra: { useRemark: isForEbooks ? '限电子书' : '全场通用，礼品卡与预售定金除外' },
});
