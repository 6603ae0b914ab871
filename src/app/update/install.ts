import type { PackageDownload } from '../../platform/contracts';
import { isAndroid } from '../../platform/flags';
import { native } from '../../platform/native';
import type { AppVersionInfo } from '../common/records';
import { openUrlSafely } from '../navigation/links';

const updater = native('QAVOAppUpdateModule');

export const getVersionCode = () => updater.constant('versionCode') ?? 0;
export const getVersionName = () => updater.constant('versionName') ?? 0;

const usable = (url: string | undefined) => (url && /^https?:\/\/./.test(url) ? url : undefined);

/** How the shell downloads a package: its progress shows in the app. */
const inApp: PackageDownload = {
  forceUpdate: false,
  silentDownload: false,
  forceReDownload: false,
  showDownloading: true,
  showNotification: false,
  showDownloadFailed: true,
  directDownload: true,
};

/** Android's shell downloads the package itself. Elsewhere, or when asked to, the system opens the address. */
export function gotAppUpdatePager(
  configure: PackageDownload,
  downloadUrl: string,
  customNotification?: unknown,
  isJumpToBrowser = false,
) {
  if (isAndroid && !isJumpToBrowser)
    void updater.call('gotAppUpdatePager', configure, downloadUrl, customNotification);
  else
    openUrlSafely(downloadUrl, { isIssued: true }).catch((error: unknown) =>
      console.log('An error occurred', error),
    );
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

/** Leads to the new version: the store's page, or else the package itself. False when the offer names neither. */
export function install({ storeUrl, pkgUrl }: Pick<AppVersionInfo, 'storeUrl' | 'pkgUrl'>): boolean {
  const store = usable(storeUrl);
  const address = store ?? usable(pkgUrl);
  if (!address) return false;
  gotAppUpdatePager(inApp, address, undefined, !!store);
  return true;
}
