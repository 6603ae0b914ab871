import { ignoreFailure } from '../../app/hub';
import type { NavigateParams } from '../../app/hub';
import { PayChannel, PayMent } from './pay-apps';
import type { ChannelCode, PayRedirect } from './records';

/** The data and callbacks for completing a payment that the server has created. */
export interface Completion extends PayRedirect {
  /** The parameters for launching the Alipay app. */
  sign: unknown;
  openPayPage(params: NavigateParams<'WebPage'>): void;
  /** The result page asks the server for the outcome. Only the UnionPay app's `success` is trusted directly. */
  toPayResult(success?: true): void;
}

/**
 * Runs the channel-specific step. If a pay app responds late, a success still opens the result page, but a
 * failure does so only while `isWaiting()`.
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
      // Cancelling rejects too, and the UnionPay app shows its own errors.
      ignoreFailure,
    );
  try {
    if (channel === 'alipay-app') await PayMent.pay(PayChannel.AliPay, { sign });
    if (channel === 'wechatpay-app') await PayMent.pay(PayChannel.WechatPay, redirectInfo);
  } catch {
    if (!isWaiting()) return undefined;
  }
  return toPayResult();
}
