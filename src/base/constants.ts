import { isIOS } from '../platform/flags';
import { getMallAppDomain, scheme } from './environment';
import { settings } from './settings';

/** This client's id in the back end. */
export const channel = 2;
export const pageSize = 10;
/** True loads pictures from their original URLs, without the image service's resizing. */
export const noCdn = false;
/** Largest quantity of one cart line. */
export const maxCartCount = 200;
/** Levels of the region picker: province, city, district, street. */
export const addressDeep = 4;
export const defaultCartType = 'cart.type.mix';

/** The default region, used until the shopper picks one. */
export const defaultDivisionIds = '110000,110100,110105';
export const defaultDivisionNames = '北京,北京市,朝阳区';

/** Name of the ebook coin. */
export const virtualCoinUnit = 'Kelbo';
export const virtualCurrency = virtualCoinUnit;
export const rechargeType = 'MALL';
export const showWallet = isIOS;
/** Business codes of iOS coin orders for ebooks and courses. */
export const olpayBizCodes = 'on_olpay_none_ebook_ios,on_olpay_none_course_ios';

export const APP_NAME = 'MALL';
export const REGISTER_SOURCE = 'MALL';

// The start flow: privacy consent first, then the guide; on later starts, the splash advertisement.
export const forcePrivacy = true;
export const guideShow = true;
export const adShow = true;
export const needMemberModule = true;
export const isWriteBookReview = false;

export const appScheme = 'daverezoda://';
export const ebookScheme = 'qmbkebook://';
/** The routes that use a light status bar. */
export const whiteStatusBarRoutes = ['Index', 'Me', 'FriendHelp'];

/** The share content for pages that have none of their own. */
export const defaultShareContent = {
  title: 'Norvel书店',
  link: `${scheme}://${getMallAppDomain()}`,
  imgUrl: settings.sharePicture,
  desc: 'Norvel书店为您提供正版图书和商品；买书，看书到Norvel书店，品类全购物有保障！',
};

const literal = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
/** Links to the partner education service. */
export const sllnReg = new RegExp(
  `^(?:https?:)?//(?:[^/?#]*\\.)?(?:${settings.partnerHosts.map(literal).join('|')})(?=[:/?#]|$)`,
  'i',
);
export const IM_USER_KEY = settings.chat.userKey;
export const APPSOTRE_APPLE_ID = settings.appStoreId;

/** The storage key of the recent order searches. A logout clears them. */
export const ORDER_SEARCH_HISTORY_KEY = 'orderSearchHistoryKey';
