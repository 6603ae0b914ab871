import { shieldTaps } from '../../kit';
import type { PackageDownload } from '../../platform/contracts';
import { isAndroid } from '../../platform/flags';
import { native } from '../../platform/native';
import type { AppVersionInfo } from '../common/records';
import { openUrlSafely } from '../navigation/links';

const updater = () => native('QAVOAppUpdateModule');

export const getVersionCode = () => updater().constant('versionCode') ?? 0;
export const getVersionName = () => updater().constant('versionName') ?? 0;

const openInSystem = (url: string) => void openUrlSafely(url, { isIssued: true });

const usable = (url: string | undefined) => (url && /^https?:\/\/./.test(url) ? url : undefined);

/** The native shell's download options for showing the progress in the app. */
const inApp: PackageDownload = {
  forceUpdate: false,
  silentDownload: false,
  forceReDownload: false,
  showDownloading: true,
  showNotification: false,
  showDownloadFailed: true,
  directDownload: true,
};

/**
 * On Android the native shell downloads the package. Otherwise, or with `isJumpToBrowser`, the system opens
 * the URL.
 */
export function gotAppUpdatePager(
  configure: PackageDownload,
  downloadUrl: string,
  customNotification?: unknown,
  isJumpToBrowser = false,
) {
  shieldTaps();
  if (isAndroid && !isJumpToBrowser)
    void updater().call('gotAppUpdatePager', configure, downloadUrl, customNotification);
  else openInSystem(downloadUrl);
}

/** `isUpdateInNotify`: the progress shows in a notification. */
export function gotAppUpdatePagerDefault(
  isUpdateInNotify: boolean,
  downloadUrl: string,
  customNotification?: unknown,
  isJumpToBrowser = false,
) {
  const inNotification = { ...inApp, showDownloading: false, showNotification: true };
  if (isUpdateInNotify) gotAppUpdatePager(inNotification, downloadUrl, customNotification, isJumpToBrowser);
  else gotAppUpdatePager(inApp, downloadUrl, undefined, isJumpToBrowser);
}

/** Opens the app store's page, or else downloads the package. Returns false if the offer has neither URL. */
export function install({ storeUrl, pkgUrl }: Pick<AppVersionInfo, 'storeUrl' | 'pkgUrl'>): boolean {
  const store = usable(storeUrl);
  const address = store ?? usable(pkgUrl);
  if (!address) return false;
  if (isAndroid && !store) gotAppUpdatePager(inApp, address);
  else openInSystem(address);
  return true;
}
