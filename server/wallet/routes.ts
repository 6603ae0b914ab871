import { Refusal } from '../core/answer';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { addRecharge, coinBalanceOf, rechargeRules, rechargesOf } from './coins';

const SETTLE_MS = 10_000;

export const routes = defineRoutes({
  'GET /api/virtualCurrency/userAcount': (call) => ({ amount: coinBalanceOf(call.needUser().id) }),
  'GET /api/virtualCurrency/ruleType/:type': (call) => (call.params.type === 'MALL' ? rechargeRules : []),
  'GET /api/virtualCurrency/recharge/paging': (call) => pageOf(rechargesOf(call.needUser().id), call.query),

  /** Stands in for the app store's notification of a purchase. */
  'POST /api/_stand-in/coins': (call) => {
    const { productId, memberId, isDelayed } = call.body();
    const rule = rechargeRules.find((one) => one.productId === productId);
    if (!rule) throw new Refusal(404, '充值商品不存在');
    addRecharge(Number(memberId), rule, Date.now() + (isDelayed ? SETTLE_MS : 0));
    return true;
  },
});
