// WeChat's script for pages inside WeChat: its menu and its scanner. It works only on a page that the shop
// has signed.
import { settings } from '../base/settings';
import { firstPageAddress, loadScript, pageAddress } from '../platform/browser-page';
import { isAndroidWechat } from '../platform/flags';
import { api } from './http/endpoints';

export interface WechatSignature {
  appId: string;
  timestamp: number;
  nonce: string;
  signature: string;
}

declare module './http/endpoints' {
  interface Endpoints {
    'GET /api/wechat/signature': { query: { url: string }; answer: WechatSignature };
  }
}

export interface WechatMenuShare {
  title?: string;
  link?: string;
  imgUrl: string;
  desc?: string;
  success(): void;
  fail(): void;
  cancel(): void;
  complete(): void;
}

export interface WechatSdk {
  config(
    config: Omit<WechatSignature, 'nonce'> & { debug: boolean; nonceStr: string; jsApiList: string[] },
  ): void;
  ready(listener: () => void): void;
  error(listener: (error: unknown) => void): void;
  showMenuItems(request: { menuList: string[] }): void;
  onMenuShareAppMessage(share: WechatMenuShare): void;
  onMenuShareTimeline(share: WechatMenuShare): void;
  onMenuShareQQ(share: WechatMenuShare): void;
  scanQRCode(request: {
    needResult: 1;
    scanType: string[];
    success(answer: { resultStr: string }): void;
  }): void;
}

const jsApiList =
  `checkJsApi onMenuShareTimeline onMenuShareAppMessage onMenuShareQQ onMenuShareWeibo onMenuShareQZone
  hideMenuItems showMenuItems hideAllNonBaseMenuItem showAllNonBaseMenuItem translateVoice startRecord stopRecord
  onRecordEnd playVoice pauseVoice stopVoice uploadVoice downloadVoice chooseImage previewImage uploadImage
  downloadImage getNetworkType openLocation getLocation hideOptionMenu showOptionMenu closeWindow scanQRCode
  chooseWXPay openProductSpecificView addCard chooseCard openCard updateAppMessageShareData
  updateTimelineShareData`.split(/\s+/);

/** Undefined until the script has loaded. */
export const wechatSdk = () => (globalThis as { wx?: WechatSdk }).wx;

export const getSignature = (query: { url: string }) => api('GET /api/wechat/signature', { query });

function wechatShareConfig(wx: WechatSdk, { appId, timestamp, nonce, signature }: WechatSignature) {
  wx.config({ debug: false, appId, timestamp, nonceStr: nonce, signature, jsApiList });
  wx.error((error) => console.log('[wechat]', error));
}

let signedAddress = '';

/** Loads the script and signs the page, once per URL. Rejects if either step fails. */
export async function setWechatConfig(): Promise<WechatSdk> {
  // WeChat on iOS ignores history changes: it checks the URL that the site was opened with.
  const [url = ''] = (isAndroidWechat ? pageAddress() : firstPageAddress()).split('#');
  const [signature] = await Promise.all([
    url === signedAddress ? undefined : getSignature({ url }),
    wechatSdk() ?? loadScript(settings.wechatScript),
  ]);
  const wx = wechatSdk()!;
  if (!signature) return wx;
  wechatShareConfig(wx, signature);
  await new Promise<void>((resolve) => wx.ready(resolve));
  signedAddress = url;
  return wx;
}
