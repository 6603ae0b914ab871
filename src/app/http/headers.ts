import { APP_NAME } from '../../base/constants';
import { getAppVersionName, getPcode } from '../../platform/app-info';
import { getChannel } from '../../platform/flags';

/** Sent with every request. */
export const commonHeaders = (deviceId = '') => ({
  'x-requested-with': 'XMLHttpRequest',
  version: getAppVersionName(),
  DevID: deviceId,
  Pcode: getPcode(),
  isAPP: 'true',
  'device-type': getChannel(),
  appname: APP_NAME,
});
