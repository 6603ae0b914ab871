// Inside WeChat a page can't share directly: it can only configure what WeChat's own menu sends.
import { formatCdn, ignoreFailure, isIosWechat } from '../../app/hub';
import { setWechatConfig, wechatSdk, type WechatMenuShare, type WechatSdk } from '../../app/wechat-sdk';
import { settings } from '../../base/settings';
import { Toast } from '../../kit';
import { pageAddress } from '../../platform/browser-page';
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
      // On Android, WeChat shows its own message.
      if (isIosWechat) Toast.info('分享成功');
      void recordShare({ itemId, link: shareData.link });
    },
    fail: failed,
    cancel: failed,
    complete: () => onComplete?.(),
  };
}

/**
 * For WeChat's newer calls, whose `success` means that the menu is configured, not that anything was shared.
 */
export const packageNewWechatShareConfig = (shareData: ShareData) => ({
  ...cardOf(shareData),
  success: () => console.log('[wechat] the menu is set'),
});

function setMenu(wx: WechatSdk, share: WechatMenuShare) {
  wx.onMenuShareAppMessage(share);
  wx.onMenuShareTimeline(share);
  wx.onMenuShareQQ(share);
}

/** Counts menu changes, so that a late signature for a page that was left is ignored. */
let changes = 0;

/** If signing fails, the menu stays unchanged and shares the page's plain URL. */
export async function sharePrepare(shareData: ShareData, itemId?: number | string) {
  const change = ++changes;
  // Silent, since this runs with every page and not on a tap.
  const wx = await setWechatConfig().catch(ignoreFailure);
  if (!wx || change !== changes) return;
  wx.showMenuItems({ menuList: ['appMessage', 'timeline', 'qq'].map((item) => `menuItem:share:${item}`) });
  setMenu(wx, packageWechatShareConfig(shareData, itemId));
}

/** Resets the menu's share data when a page is left. */
export function clearWxShare() {
  changes++;
  const wx = wechatSdk();
  if (!wx) return;
  const link = pageAddress();
  const title = (/WebPage/i.test(link) && new URL(link).searchParams.get('title')) || RESET_TEXT;
  setMenu(wx, packageWechatShareConfig({ title, link, imgUrl: settings.sharePicture, desc: RESET_TEXT }));
}
