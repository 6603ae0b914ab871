import { Platform } from 'react-native';
import { getAppVersionName, getPcode } from '../../platform/app-info';
import type { VersionArgs } from '../common/records';

/** The parameters of the update check. */
export const versionArgs = (): VersionArgs => ({
  channel: getPcode(),
  currentVersion: getAppVersionName(),
  platform: Platform.OS,
});
