/*
 * Simulates the pay apps. Both bridge modules end in pay, which checks that the app is installed,
 * asks for an outcome on the screen and reports a payment to the server before it resolves. The
 * panel's switches set the presence that both this check and the app's own queries read.
 */
import type { Simulate } from '../device';

type Presence = 'installed' | 'missing';

declare module '../device' {
  interface Controls {
    /** Whether that pay app is installed. */
    alipayApp: Presence;
    wechatApp: Presence;
    unionPayApp: Presence;
  }
}

/** The order that the stand-in passes to a pay app, as a record or as a query string. */
interface PayOrder {
  out_trade_no: string;
  /**
   * Counted in hundredths of a yuan: `1999` is shown as ¥19.99.
   */
  total_fee: string;
}

/**
 * These codes travel as the error's message, which is where the app finds the reason.
 */
const NOT_INSTALLED = '10001';
const CANCELLED = '10004';
const FAILED = '10005';

const payment: Simulate = (device) => {
  const payApp = (name: string) => ({
    name,
    presence: device.keep<Presence>(`pay app ${name}`, 'installed'),
  });
  const [alipay, wechat, unionPay] = [payApp('支付宝'), payApp('微信'), payApp('云闪付')];
  type PayApp = typeof alipay;
  // An unlisted channel gives undefined, which counts as not installed both in checkSupport and in
  // pay.
  const byChannel: Record<string, PayApp | undefined> = { 1: alipay, 2: wechat };
  const isInstalled = (app?: PayApp) => app?.presence.get() === 'installed';

  const hasWalletCard = device.keep('wallet card', false);

  async function pay(app: PayApp | undefined, { out_trade_no, total_fee }: PayOrder) {
    if (!app || !isInstalled(app)) throw new Error(NOT_INSTALLED);
    const outcome = await device.ask({
      title: app.name,
      text: `向 Norvel书店 付款 ¥${(Number(total_fee) / 100).toFixed(2)}`,
      answers: ['取消', '失败', '付款'],
    });
    // 取消 gives 10004, and anything else but 付款 gives 10005.
    if (outcome !== '付款') throw new Error(outcome === '取消' ? CANCELLED : FAILED);
    const { ok } = await device.post('/api/_stand-in/paid', { tradeNo: out_trade_no });
    // Choosing 付款 isn't enough: if the server refuses the trade number, the payment fails as well.
    if (!ok) throw new Error(FAILED);
    return { code: '0' };
  }

  const switchOf = ({ name, presence }: PayApp) => ({
    row: name,
    run: presence.set,
    choices: () =>
      [
        ['installed', '已安装'],
        ['missing', '未安装'],
      ] as const,
    chosen: presence.get,
  });

  return {
    modules: {
      RNPayBridgeModule: {
        init() {},
        async addCardWallet() {
          hasWalletCard.set(true);
          return { code: '0' };
        },
        getTiedCardStatus: async () => hasWalletCard.get(),
        openApplePaymentSetup: () => device.leaveApp('钱包'),
        checkSupport: async (channel) => ({ isInstall: isInstalled(byChannel[channel]) }),
        Pay(channel, parameters) {
          const { sign } = parameters as { sign?: string };
          // With `sign`, the order is a query string, so `out_trade_no=A1&total_fee=1999` becomes
          // a record with those two fields. Without it, the parameters are the order.
          const order = sign ? Object.fromEntries(new URLSearchParams(sign)) : parameters;
          return pay(byChannel[channel], order as PayOrder);
        },
      },
      CPPayModule: {
        isUPPaymentAppInstalled: async () => isInstalled(unionPay),
        payWithOrderInfo: ({ order }) => pay(unionPay, order as PayOrder),
      },
    },
    controls: { alipayApp: switchOf(alipay), wechatApp: switchOf(wechat), unionPayApp: switchOf(unionPay) },
  };
};
export default payment;
