import { isAndroid, isIOS, isWeb } from './flags';
import { native } from './native';
import { uuid } from './uuid';

// The pure annotation and the `isWeb` checks below keep the native modules' code out of the landing script.
const shell = /* @__PURE__ */ native('QAVOAppInfoNoPromissModule');

/** The mobile site has no device id, so it generates one per page load. */
let pageId: string | undefined;

export const getDefaultChannelCode = () => (!isWeb && shell.constant('DefaultChannelCode')) || '0000';
/** "unknow" is misspelt on purpose: the channel reports expect it. */
export const getDefaultChannelValue = () =>
  isWeb ? 'web' : shell.constant('DefaultChannelValue') || 'unknow';
export const getDevId = () => (isWeb ? (pageId ??= uuid()) : (shell.constant('DevId') ?? ''));
export const getAppVersion = () => (isWeb ? '1' : (shell.constant('AppVersion') ?? ''));
export const getAppVersionName = () => (!isWeb && shell.constant('AppVersionName')) || '';
export const getSN = () => shell.constant('SN') ?? '';

export const getAppInfos = () => ({
  channelCode: getDefaultChannelCode(),
  channelValue: getDefaultChannelValue(),
  devId: getDevId(),
  appVersion: getAppVersion(),
  appVersionName: getAppVersionName(),
  sn: getSN(),
});

export function getPlatformCode() {
  if (isIOS) return '01';
  return isAndroid ? '02' : '00';
}

let appKey = '01';
let appName = '商城app';
export const getAppType = () => ({ key: appKey, value: appName });
export function setAppType(key: string, value: string) {
  appKey = key;
  appName = value;
}

/** The product code: the app's type, the platform and the distribution channel. */
export const getPcode = () => appKey + getPlatformCode() + getDefaultChannelCode();

export async function getDeviceId(): Promise<string> {
  return shell.offers('getDeviceId') ? ((await shell.call('getDeviceId')) ?? '') : getDevId();
}

export async function getSerialNumber(): Promise<string> {
  if (!shell.offers('getSerialNumber')) throw new Error('getSerialNumber not found');
  return (await shell.call('getSerialNumber')) ?? '';
}

export async function isAccessibilityEnabled(): Promise<boolean> {
  if (!shell.offers('isAccessibilityEnabled')) throw new Error('isAccessibilityEnabled function not found');
  return Boolean(await shell.call('isAccessibilityEnabled'));
}

/** Android only: opens the app's page in the system settings. On iOS, open the link "app-settings:". */
export const openAppSettings = () => {
  if (isAndroid) void shell.call('openSettings');
};
