import { useEffect, useState } from 'react';
import { ignoreFailure, isIOS, isWeb } from '../../app/hub';
import { openUrlUnchecked } from '../../platform/linking';
import { native } from '../../platform/native';
import type { PayApps } from './channels';

export { SocialResultCode as PayResultCode } from '../../platform/social';

// The bridge's codes are strings: some have a leading zero.
export const PayChannel = {
  AliPay: '1',
  WechatPay: '2',
  UnionPay: '3',
  ApplePay: '5',
  HuaweiPay: '04',
  XiaomiPay: '25',
  SamsungPay: '02',
  MeizuPay: '27',
  LePay: '30',
  OppoPay: '29',
  VivoPay: '33',
  SmartisanPay: '32',
  CCAvenuePay: '34',
  StripePay: '50',
  UnifyPay: '60',
} as const;
export const StripePayChannel = { AliPay: '501', WechatPay: '502', CardPay: '503' } as const;
export const UnifyPayChannel = { AliPay: '601', WechatPay: '602', UnionPay: '603' } as const;
type BridgeChannel = (typeof PayChannel)[keyof typeof PayChannel];
interface ChannelSupport {
  isInstall: boolean;
  subChannel?: unknown;
}

const bridge = native('RNPayBridgeModule');
const unionPay = native('CPPayModule');

async function checkSupport(channel: BridgeChannel): Promise<ChannelSupport | undefined> {
  const answer = await bridge.call('checkSupport', channel);
  return isIOS && answer?.subChannel ? { ...answer, subChannel: JSON.parse(answer.subChannel) } : answer;
}

/** The pay apps. A payment resolves on success, and rejects when it fails or is cancelled. */
export const PayMent = {
  init: (a: unknown, b: unknown) => bridge.call('init', a, b),
  checkSupport,
  async getAvailablePayChannels() {
    const answers: ChannelSupport[] = [];
    for (const name of ['AliPay', 'WechatPay', 'UnionPay', 'ApplePay', 'CCAvenuePay', 'StripePay'] as const) {
      const answer = await checkSupport(PayChannel[name]);
      if (answer) answers.push(answer);
    }
    return answers;
  },
  addCardWallet: (a: unknown, b: unknown) => bridge.call('addCardWallet', a, b),
  isAppleWalletTiedCard: () => bridge.call('getTiedCardStatus'),
  async openApplePaymentSetup() {
    if (bridge.offers('openApplePaymentSetup')) await bridge.call('openApplePaymentSetup');
    // The URL scheme of the system's wallet app.
    else if (bridge.present) await openUrlUnchecked('shoebox://');
  },
  pay: (channel: BridgeChannel, parameters: unknown) => bridge.call('Pay', channel, parameters),
  async cpPayWithInfo(redirectInfo: unknown) {
    // A call to a missing module resolves silently, which would look like a successful payment.
    if (!unionPay.offers('payWithOrderInfo')) throw new Error('[pay] no UnionPay module');
    const { info, mode } = redirectInfo as { info: unknown; mode: string };
    await unionPay.call('payWithOrderInfo', { order: info, orderStr: JSON.stringify(info), mode });
  },
};

/** Alipay and WeChat count as installed until the phone says otherwise. Undefined on the mobile site. */
export function usePayApps(): PayApps | undefined {
  const [apps, setApps] = useState<PayApps>({ alipay: true, wechat: true, unionPay: false });
  useEffect(() => {
    const note = (app: keyof PayApps, answer: Promise<boolean | undefined>) =>
      answer
        .then(
          (isInstalled) =>
            isInstalled === undefined || setApps((known) => ({ ...known, [app]: !!isInstalled })),
        )
        // Without an answer the defaults above stay.
        .catch(ignoreFailure);
    const supports = async (channel: BridgeChannel) => (await checkSupport(channel))?.isInstall;
    void note('alipay', supports(PayChannel.AliPay));
    void note('wechat', supports(PayChannel.WechatPay));
    void note('unionPay', unionPay.call('isUPPaymentAppInstalled', {}));
  }, []);
  return isWeb ? undefined : apps;
}
