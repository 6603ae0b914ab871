/*
 * Opens payment attempts and finds them again by number. Opening checks the channel, makes the
 * random number and stores the trade in a map held by the shared state; a later lookup returns
 * that same object, so a change made to it is seen by later lookups. Unknown channels and unknown
 * numbers are refused by throwing, so the functions never return an empty result.
 */
import { randomBytes } from 'node:crypto';
import type { ChannelCode } from '../../src/trade/cashier/records';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { state } from '../core/state';

/** One payment attempt at a pay channel. `tradeNo` is unguessable, because it is all that is needed to pay. */
export interface Trade {
  tradeNo: string;
  channel: ChannelCode;
  amount: number;
  of: { purchaseId: number; stage: number } | { partnerOrderId: string };
}

const channels: readonly ChannelCode[] = [
  'mockpay',
  'alipay-app',
  'alipay-wap',
  'wechatpay-app',
  'chinapay-app',
];

const trades = () => state('trades', () => new Map<string, Trade>());

export function needTrade(tradeNo: unknown): Trade {
  const trade = trades().get(String(tradeNo));
  if (!trade) throw new Refusal(404, '支付单不存在');
  return trade;
}

export function openTrade(payChannel: unknown, amount: number, of: Trade['of']): Trade {
  // Searching the list narrows an unknown value to a channel code; a value that is not strictly
  // equal to an entry, undefined included, leads to the 400 refusal.
  const channel = channels.find((known) => known === payChannel);
  if (!channel) throw new Refusal(400, '不支持该支付方式');
  const trade = { tradeNo: `T${randomBytes(12).toString('hex')}`, channel, amount, of };
  trades().set(trade.tradeNo, trade);
  return trade;
}

/** The parameters that start a channel's app or page. */
export function redirectOf({ origin }: Call<never>, { tradeNo, amount }: Trade) {
  const order = { out_trade_no: tradeNo, total_fee: String(amount) };
  return {
    order,
    orderStr: new URLSearchParams(order).toString(),
    redirectUrl: `${origin}/gateway/alipay?out_trade_no=${tradeNo}`,
  };
}
