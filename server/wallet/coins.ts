import type { RechargeRule } from '../../src/ebook/records';
import { sumOf } from '../core/lists';
import { owned } from '../core/state';
import { allPurchases } from '../orders/book';

/** One coin is worth one fen. */
export const rechargeRules: RechargeRule[] = [
  [6, 0],
  [18, 0],
  [30, 100],
  [68, 400],
  [128, 1000],
  [298, 3000],
].map(([yuan = 0, donateAmount], index) => ({
  id: index + 1,
  productId: `coins.${yuan}`,
  rechargeMoney: yuan * 100,
  rechargeAmount: yuan * 100,
  donateAmount,
}));

const recharges = owned('recharges', (): { transRuleDto: RechargeRule; createdAt: number }[] => []);

/** A future `createdAt` simulates a purchase that the app store hasn't settled yet. */
export const addRecharge = (userId: number, rule: RechargeRule, createdAt: number) =>
  void recharges(`user:${userId}`).push({ transRuleDto: rule, createdAt });

/** The newest first. */
export const rechargesOf = (userId: number) =>
  recharges(`user:${userId}`)
    .filter(({ createdAt }) => createdAt <= Date.now())
    .toSorted((a, b) => b.createdAt - a.createdAt);

/** Coins bought, minus coins spent on orders. */
export function coinBalanceOf(userId: number) {
  const bought = sumOf(
    rechargesOf(userId),
    ({ transRuleDto: rule }) => rule.rechargeAmount + (rule.donateAmount ?? 0),
  );
  const purchases = allPurchases().filter((purchase) => purchase.userId === userId);
  return bought - sumOf(purchases, ({ coins = 0 }) => coins);
}
