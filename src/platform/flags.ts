import { isAndroid, isIOS, isWeb } from './os';
import { userAgent } from './user-agent';

export { isAndroid, isIOS, isWeb };

/** What the browser's own name tells. Letter case counts only where a test has no `i`. */
export function browserFlags(agent: string, web: boolean) {
  const appleDevice = /iPad|iPod|iPhone/i.test(agent);
  const android = /Android|Adr/.test(agent);
  const wechat = /MicroMessenger/i.test(agent);
  return {
    isWechat: wechat,
    isWorkWechat: /wxwork/i.test(agent),
    isWeiBo: web && /weibo/i.test(agent),
    isQQ: web && /QQ\/\d/i.test(agent),
    isAndroidWeb: web && android,
    isAndroidWechat: web && wechat && android,
    isIosWechat: wechat && appleDevice,
    isIosWeb: web && appleDevice,
    isSafariMobile: appleDevice && /WebKit/i.test(agent) && !/CriOS|FxiOS|OPiOS|mercury/i.test(agent),
    isPC: web && !/Android|iPhone|SymbianOS|Windows Phone|iPad|iPod/.test(agent),
    /** False inside the app's own web view, whose agent carries the word. */
    notVelmoraWeb: web && !/velmora/i.test(agent),
  };
}

export const {
  isWechat,
  isWorkWechat,
  isWeiBo,
  isQQ,
  isAndroidWeb,
  isAndroidWechat,
  isIosWechat,
  isIosWeb,
  isSafariMobile,
  isPC,
  notVelmoraWeb,
} = browserFlags(userAgent, isWeb);

export type ClientChannel = 'WECHAT' | 'ANDROID' | 'IOS' | 'H5';

/** Which kind of client this is, as the back end counts them. */
export function getChannel(): ClientChannel {
  if (isWechat) return 'WECHAT';
  if (isAndroid) return 'ANDROID';
  return isIOS ? 'IOS' : 'H5';
}
