import { getAppVersionName, getDefaultChannelCode, getPlatformCode } from '../../platform/app-info';
import { Platform } from 'react-native';
import type { VersionArgs } from '../common/records';

/** What the server needs to know to offer an update. */
export const versionArgs = (): VersionArgs => ({
  channel: `01${getPlatformCode()}${getDefaultChannelCode()}`,
  currentVersion: getAppVersionName(),
  platform: Platform.OS,
});
