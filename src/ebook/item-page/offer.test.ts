import { expect, test } from 'vitest';
import { tradeButtonsOf, type Standing } from './offer';

const stranger = {
  isPayd: false,
  isPaydSell: false,
  isFreeItem: false,
  isFriendHelp: false,
  activity: undefined,
};
const presale = { kind: 'presale', phase: 'on' } as const;

test.each<[Partial<Standing>, string]>([
  [{}, 'addToCart buy'],
  [{ activity: { kind: 'drop', phase: 'before' } }, 'addToCart buy'],
  [{ isFreeItem: true }, ''],
  [{ isPayd: true, isFriendHelp: true }, 'friendHelp'],
  [{ activity: presale }, 'buy'],
  [{ isPaydSell: true }, 'addToCart'],
  [{ isPaydSell: true, activity: presale }, ''],
  [{ isFriendHelp: true }, 'addToCart friendHelp'],
  [{ isFriendHelp: true, activity: presale }, 'buy friendHelp'],
])('%o offers "%s"', (standing, buttons) => {
  expect(tradeButtonsOf({ ...stranger, ...standing }).join(' ')).toBe(buttons);
});
