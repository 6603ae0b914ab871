import { randomInt } from 'node:crypto';
import { state } from '../core/state';
import { ownedItems } from '../items/owned';
import type { Order, OrderLine } from './book';

/** An electronic gift card bought in an order. Any user who knows the secret can bind it. */
export interface IssuedCard {
  number: string;
  secret: string;
  faceValue: number;
  orderId: number;
  orderLineId: number;
  issuedAt: number;
}
export const issuedCards = () => state('issued cards', (): IssuedCard[] => []);

const digits = (count: number) => Array.from({ length: count }, () => randomInt(10)).join('');

function own({ userId }: Order, { itemId }: OrderLine) {
  const items = ownedItems(`user:${userId}`);
  if (!items.includes(itemId)) items.push(itemId);
}

function issueCards(order: Order, line: OrderLine) {
  for (let piece = 0; piece < line.quantity; piece++)
    issuedCards().push({
      number: String(8800_2026_0000 + issuedCards().length + 1),
      secret: digits(16),
      faceValue: line.unitPrice,
      orderId: order.id,
      orderLineId: line.id,
      issuedAt: order.payAt!,
    });
}

/** What the buyer receives as soon as a line is paid, by business type. */
const grants: Partial<Record<OrderLine['type'], (order: Order, line: OrderLine) => void>> = {
  3: own,
  5: own,
  7: issueCards,
};

export function grant(order: Order) {
  for (const line of order.lines) grants[line.type]?.(order, line);
}
