import { isAndroid, isIOS, isWeb } from './flags';
import { native } from './native';
import { uuid } from './uuid';

const shell = native('QAVOAppInfoNoPromissModule');

const channelCode = () => shell.constant('DefaultChannelCode') || '0000';
export const getAppVersionName = () => shell.constant('AppVersionName') ?? '';

function platformCode() {
  if (isIOS) return '01';
  return isAndroid ? '02' : '00';
}

/** The product code: the shop's app, the platform and the distribution channel. */
export const getPcode = () => `01${platformCode()}${channelCode()}`;

/** A site has no installation: its id lasts as long as the page. */
const pageId = isWeb ? uuid() : '';

export async function getDeviceId(): Promise<string> {
  if (isWeb) return pageId;
  return (shell.offers('getDeviceId') ? await shell.call('getDeviceId') : shell.constant('DevId')) ?? '';
}

/** Android only: the app's page in the system settings. iOS gets there by the link "app-settings:". */
export const openAppSettings = () => {
  if (isAndroid) void shell.call('openSettings');
};
