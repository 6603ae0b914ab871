import { html } from '../core/html';
import { defineRoutes } from '../core/router';
import { centreRoutes, settlePartnerOrder } from './centre';
import { findPartnerOrder } from './partner-orders';
import { purchaseRoutes, settlePurchase, stageObstacle } from './purchases';
import { needTrade, type Trade } from './trades';

const isDue = ({ of }: Trade) =>
  'purchaseId' in of ? !stageObstacle(of.purchaseId, of.stage) : !findPartnerOrder(of.partnerOrderId)!.payAt;

/** For a finished trade, which the browser's Forward button can reopen: it must not offer to pay again. */
const closedPage = ({ tradeNo }: Trade) =>
  html(
    '支付宝支付',
    `<h1>交易已结束</h1><script>location.replace('/payresult?out_trade_no=${tradeNo}')</script>`,
    true,
  );

/** The pay channel's own page. Both paying and cancelling lead to the shop's result page. */
const payPage = ({ tradeNo, amount }: Trade) =>
  html(
    '支付宝支付',
    `<p>Norvel书店</p><h1>¥${(amount / 100).toFixed(2)}</h1><p>这是模拟的支付页面，不会扣款。</p>
<button id="pay">确认付款</button><button id="cancel" class="plain">取消</button><script>{
const leave = () => location.replace('/payresult?out_trade_no=${tradeNo}');
document.getElementById('cancel').onclick = leave;
document.getElementById('pay').onclick = () =>
  fetch('/api/_stand-in/paid', { method: 'POST', body: JSON.stringify({ tradeNo: '${tradeNo}' }) }).then(leave);
}</script>`,
    true,
  );

export const routes = {
  ...purchaseRoutes,
  ...centreRoutes,
  ...defineRoutes({
    'GET /gateway/alipay': (call) => {
      const trade = needTrade(call.query.out_trade_no);
      return isDue(trade) ? payPage(trade) : closedPage(trade);
    },
    /** Stands in for the pay channel's notification that a payment has succeeded. */
    'POST /api/_stand-in/paid': (call) => {
      const trade = needTrade(call.body().tradeNo);
      const { of } = trade;
      if ('purchaseId' in of) settlePurchase(trade, of.purchaseId, of.stage);
      else settlePartnerOrder(of.partnerOrderId);
      return true;
    },
  }),
};
