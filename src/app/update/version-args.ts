import { Platform } from 'react-native';
import { getAppVersionName, getPcode } from '../../platform/app-info';
import type { VersionArgs } from '../common/records';

/** What the server needs to know to offer an update. */
export const versionArgs = (): VersionArgs => ({
  channel: getPcode(),
  currentVersion: getAppVersionName(),
  platform: Platform.OS,
});
