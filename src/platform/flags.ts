import { isAndroid, isIOS, isWeb } from './os';
import { userAgent } from './user-agent';

export { isAndroid, isIOS, isWeb };

/** Flags derived from the user agent. The patterns without `i` are case-sensitive on purpose. */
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
    /** False inside the app's own web view, whose user agent contains "velmora". */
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

/** The client type, as the back end names it. */
export function getChannel(): ClientChannel {
  if (isWechat) return 'WECHAT';
  if (isAndroid) return 'ANDROID';
  return isIOS ? 'IOS' : 'H5';
}
