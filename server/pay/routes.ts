import { html } from '../core/html';
import { defineRoutes } from '../core/router';
import { centreRoutes, settlePartnerOrder } from './centre';
import { findPartnerOrder } from './partner-orders';
import { purchaseRoutes, settlePurchase, stageObstacle } from './purchases';
import { needTrade, type Trade } from './trades';

const isDue = ({ of }: Trade) =>
  'purchaseId' in of ? !stageObstacle(of.purchaseId, of.stage) : !findPartnerOrder(of.partnerOrderId)!.payAt;

/** The browser's Forward leads back to a pay page: it must not ask for the money again. */
const closedPage = ({ tradeNo }: Trade) =>
  html(
    '支付宝支付',
    `<h1>交易已结束</h1><script>location.replace('/payresult?out_trade_no=${tradeNo}')</script>`,
    true,
  );

/** The channel's own page. Paid or not, it ends on the shop's result address. */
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
    /** What a pay channel tells the shop once it has the money. */
    'POST /api/_stand-in/paid': (call) => {
      const trade = needTrade(call.body().tradeNo);
      const { of } = trade;
      if ('purchaseId' in of) settlePurchase(trade, of.purchaseId, of.stage);
      else settlePartnerOrder(of.partnerOrderId);
      return true;
    },
  }),
};
