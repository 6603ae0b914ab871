// Inside WeChat a page can't share by itself: it can only tell WeChat's own menu what to send.
import { formatCdn } from '../../app/hub';
import { setWechatConfig, wechatSdk, type WechatMenuShare, type WechatSdk } from '../../app/wechat-sdk';
import { settings } from '../../base/settings';
import { Toast } from '../../kit';
import { pageAddress } from '../../platform/browser-page';
import { isIosWechat } from '../../platform/flags';
import type { ShareData } from '../parts';
import { recordShare } from './record';

const RESET_TEXT = 'RNMorvane';

const cardOf = ({ title, link, imgUrl, desc }: ShareData) => ({
  title,
  link,
  desc,
  imgUrl: new URL(formatCdn(imgUrl, 80, 80), pageAddress()).href,
});

export function packageWechatShareConfig(
  shareData: ShareData,
  itemId: number | string = '',
  onComplete?: () => void,
): WechatMenuShare {
  const failed = () => Toast.info('分享失败');
  return {
    ...cardOf(shareData),
    success() {
      // WeChat on Android says so itself.
      if (isIosWechat) Toast.info('分享成功');
      void recordShare({ itemId, link: shareData.link });
    },
    fail: failed,
    cancel: failed,
    complete: () => onComplete?.(),
  };
}

/** For WeChat's newer calls, whose `success` says that the menu is set, not that anything was shared. */
export const packageNewWechatShareConfig = (shareData: ShareData) => ({
  ...cardOf(shareData),
  success: () => console.log('[wechat] the menu is set'),
});

function setMenu(wx: WechatSdk, share: WechatMenuShare) {
  wx.onMenuShareAppMessage(share);
  wx.onMenuShareTimeline(share);
  wx.onMenuShareQQ(share);
}

/** Counts the menu's changes, so that a page that was left while it was being signed sets nothing. */
let changes = 0;

/** Without a signature the menu stays as it is, and sends the page's plain address. */
export async function sharePrepare(shareData: ShareData, itemId?: number | string) {
  const change = ++changes;
  const wx = await setWechatConfig().catch(() => undefined);
  if (!wx || change !== changes) return;
  wx.showMenuItems({ menuList: ['appMessage', 'timeline', 'qq'].map((item) => `menuItem:share:${item}`) });
  setMenu(wx, packageWechatShareConfig(shareData, itemId));
}

/** Takes a page's share out of the menu. */
export function clearWxShare() {
  changes++;
  const wx = wechatSdk();
  if (!wx) return;
  const link = pageAddress();
  const title = (/WebPage/i.test(link) && new URL(link).searchParams.get('title')) || RESET_TEXT;
  setMenu(wx, packageWechatShareConfig({ title, link, imgUrl: settings.sharePicture, desc: RESET_TEXT }));
}
