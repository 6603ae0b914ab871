import type { EnvId } from '../../base/environment';
import type { IconName } from '../../kit';
import type { CashierData, ChannelCode, PurchaseOrderInfo } from './records';

export const payChannels: Record<ChannelCode, { name: string; logo: IconName }> = {
  mockpay: { name: '模拟支付', logo: 'alipay' },
  'alipay-app': { name: '支付宝', logo: 'alipay' },
  'alipay-wap': { name: '支付宝', logo: 'alipay' },
  'wechatpay-app': { name: '微信支付', logo: 'wechat' },
  'chinapay-app': { name: '云闪付', logo: 'unionpay' },
};

/** Which pay apps the phone has. */
export interface PayApps {
  alipay: boolean;
  wechat: boolean;
  unionPay: boolean;
}

/**
 * The channels in the app's own order, not the server's. `apps` is undefined on the mobile site, which can't
 * launch apps.
 */
export function tradeChannels(
  { availablePayChannels }: PurchaseOrderInfo,
  env: EnvId,
  apps?: PayApps,
): ChannelCode[] {
  const rows: [offer: string, code: ChannelCode | false | undefined][] = [
    ['mockpay', env !== 'production' && env !== 'prepub' && 'mockpay'],
    ['alipay', apps?.alipay ? 'alipay-app' : 'alipay-wap'],
    // Shown even if WeChat isn't installed: a tap then says so.
    ['wechatpay', apps && 'wechatpay-app'],
    ['chinapay', apps?.unionPay && 'chinapay-app'],
  ];
  const isOffered = (offer: string) =>
    availablePayChannels?.some((entry) => entry.generalChannelName === offer);
  return rows.flatMap(([offer, code]) => (code && isOffered(offer) ? [code] : []));
}

/** The pay centre's first group as the server lists it; on the mobile site without the pay apps. */
export function centreChannels({ payChannelGroups }: CashierData, apps?: PayApps): ChannelCode[] {
  const codes = (payChannelGroups?.[0]?.payChannels ?? [])
    .map((entry) => (!apps && entry.channelName === 'alipay-app' ? 'alipay-wap' : entry.channelName))
    .filter((code): code is ChannelCode => Object.keys(payChannels).includes(code));
  return [...new Set(codes)].filter((code) => apps || !code.endsWith('-app'));
}
