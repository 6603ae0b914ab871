import type { NavigateParams } from '../../app/hub';
import { PayChannel, PayMent } from './pay-apps';
import type { ChannelCode, PayRedirect } from './records';

/** How a payment that the server has opened goes on. */
export interface Completion extends PayRedirect {
  /** What the Alipay app is started with. */
  sign: unknown;
  openPayPage(params: NavigateParams<'WebPage'>): void;
  /** The result page asks the server how it went; only the UnionPay app is taken at its word. */
  toPayResult(success?: true): void;
}

/**
 * A channel's own step. A pay app may answer late: a payment then still leads to the result, a failure only while
 * the shopper `isWaiting` for it.
 */
export async function completePayment(
  channel: ChannelCode,
  completion: Completion,
  isWaiting: () => boolean,
) {
  const { redirectInfo, redirectUrl, sign, openPayPage, toPayResult } = completion;
  if (channel === 'alipay-wap')
    return openPayPage({ uri: redirectUrl, useRules: 'AliPay', title: '支付宝支付', isChecked: true });
  if (channel === 'chinapay-app')
    // After a failure the shopper stays at the cashier.
    return PayMent.cpPayWithInfo(redirectInfo).then(
      () => toPayResult(true),
      () => {},
    );
  try {
    if (channel === 'alipay-app') await PayMent.pay(PayChannel.AliPay, { sign });
    if (channel === 'wechatpay-app') await PayMent.pay(PayChannel.WechatPay, redirectInfo);
  } catch {
    if (!isWaiting()) return undefined;
  }
  return toPayResult();
}
