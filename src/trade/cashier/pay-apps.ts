import { useEffect, useState } from 'react';
import { isWeb } from '../../app/hub';
import { native } from '../../platform/native';
import type { PayApps } from './channels';

/** The bridge's codes of the channels that the shop uses. */
export const PayChannel = { AliPay: '1', WechatPay: '2' } as const;

const bridge = native('RNPayBridgeModule');
const unionPay = native('CPPayModule');

/** The pay apps. Each call resolves when its payment is through, and rejects when it fails or is cancelled. */
export const PayMent = {
  pay: (channel: (typeof PayChannel)[keyof typeof PayChannel], parameters: unknown) =>
    bridge.call('Pay', channel, parameters),
  async cpPayWithInfo(redirectInfo: unknown) {
    // A missing module resolves quietly, which here would pass for a payment.
    if (!unionPay.offers('payWithOrderInfo')) throw new Error('[pay] no UnionPay module');
    const { info, mode } = redirectInfo as { info: unknown; mode: string };
    await unionPay.call('payWithOrderInfo', { order: info, orderStr: JSON.stringify(info), mode });
  },
};

/** Alipay and WeChat count as installed until the phone says otherwise. Nothing on the mobile site. */
export function usePayApps(): PayApps | undefined {
  const [apps, setApps] = useState<PayApps>({ alipay: true, wechat: true, unionPay: false });
  useEffect(() => {
    const note = (app: keyof PayApps, answer: Promise<boolean | undefined>) =>
      answer
        .then(
          (isInstalled) =>
            isInstalled === undefined || setApps((known) => ({ ...known, [app]: !!isInstalled })),
        )
        .catch(() => {});
    const supports = async (channel: string) => (await bridge.call('checkSupport', channel))?.isInstall;
    void note('alipay', supports(PayChannel.AliPay));
    void note('wechat', supports(PayChannel.WechatPay));
    void note('unionPay', unionPay.call('isUPPaymentAppInstalled', {}));
  }, []);
  return isWeb ? undefined : apps;
}
