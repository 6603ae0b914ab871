import type { AppInfoModule } from './contracts';
import { isAndroid, isIOS, isWeb } from './flags';
import { native } from './native';
import { uuid } from './uuid';

const shell = native('QAVOAppInfoNoPromissModule');

type Constant =
  | 'DefaultChannelCode'
  | 'DefaultChannelValue'
  | 'DevId'
  | 'AppVersion'
  | 'AppVersionName'
  | 'SN';
const site: Pick<AppInfoModule, Constant> | undefined = isWeb
  ? { DefaultChannelCode: '0000', DefaultChannelValue: 'web', DevId: uuid(), AppVersion: '1' }
  : undefined;

const read = (name: Constant, missing = '') => (site ? site[name] : shell.constant(name)) || missing;

export const getDefaultChannelCode = () => read('DefaultChannelCode', '0000');
// Spelt as the channel reports know it.
export const getDefaultChannelValue = () => read('DefaultChannelValue', 'unknow');
export const getDevId = () => read('DevId');
export const getAppVersion = () => read('AppVersion');
export const getAppVersionName = () => read('AppVersionName');
export const getSN = () => read('SN');

export function getPlatformCode() {
  if (isIOS) return '01';
  return isAndroid ? '02' : '00';
}

export const getAppInfos = () => ({
  channelCode: getDefaultChannelCode(),
  channelValue: getDefaultChannelValue(),
  devId: getDevId(),
  appVersion: getAppVersion(),
  appVersionName: getAppVersionName(),
  sn: getSN(),
});

let appType = { key: '01', value: '商城app' };
export const getAppType = () => appType;
export const setAppType = (key: string, value: string) => {
  appType = { key, value };
};

/** The product code: app type, platform and distribution channel. */
export const getPcode = () => appType.key + getPlatformCode() + getDefaultChannelCode();

export async function getSerialNumber(): Promise<string> {
  if (!shell.offers('getSerialNumber')) throw new Error('getSerialNumber not found');
  return (await shell.call('getSerialNumber')) ?? '';
}

export async function isAccessibilityEnabled(): Promise<boolean> {
  if (!shell.offers('isAccessibilityEnabled')) throw new Error('isAccessibilityEnabled function not found');
  return Boolean(await shell.call('isAccessibilityEnabled'));
}

export async function getDeviceId(): Promise<string> {
  return shell.offers('getDeviceId') ? ((await shell.call('getDeviceId')) ?? '') : getDevId();
}

/** Android only: the app's page in the system settings. iOS gets there by the link "app-settings:". */
export const openAppSettings = () => {
  if (isAndroid) void shell.call('openSettings');
};
