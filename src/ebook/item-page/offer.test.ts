/*
 * Checks which trade buttons each purchase state yields, and in what order. A case overrides only
 * the fields in which it differs from `stranger`, who owns nothing and sees no offer. Joining the
 * buttons with spaces lets one string cover both the choice and the order.
 */
import { expect, test } from 'vitest';
import { tradeButtonsOf, type PurchaseState } from './offer';

const stranger = {
  isPayd: false,
  isPaydSell: false,
  isFreeItem: false,
  isFriendHelp: false,
  activity: undefined,
};
const presale = { kind: 'presale', phase: 'on' } as const;

test.each<[Partial<PurchaseState>, string]>([
  [{}, 'addToCart buy'],
  [{ activity: { kind: 'drop', phase: 'before' } }, 'addToCart buy'],
  [{ isFreeItem: true }, ''],
  [{ isPayd: true, isFriendHelp: true }, 'friendHelp'],
  [{ activity: presale }, 'buy'],
  [{ isPaydSell: true }, 'addToCart'],
  [{ isPaydSell: true, activity: presale }, ''],
  [{ isFriendHelp: true }, 'addToCart friendHelp'],
  [{ isFriendHelp: true, activity: presale }, 'buy friendHelp'],
])('%o offers "%s"', (purchaseState, buttons) => {
  expect(tradeButtonsOf({ ...stranger, ...purchaseState }).join(' ')).toBe(buttons);
});
