import { isAndroid } from '../../platform/flags';
import { native } from '../../platform/native';
import type { AppVersionInfo } from '../common/records';
import { openUrlSafely } from '../navigation/links';

const usable = (url: string | undefined) => (url && /^https?:\/\/./.test(url) ? url : undefined);

/** How the shell downloads a package: its progress shows in the app. */
const inApp = {
  forceUpdate: false,
  silentDownload: false,
  forceReDownload: false,
  showDownloading: true,
  showNotification: false,
  showDownloadFailed: true,
  directDownload: true,
};

/** Leads to the new version: the store's page, or else the package itself. False when the offer names neither. */
export function install({ storeUrl, pkgUrl }: Pick<AppVersionInfo, 'storeUrl' | 'pkgUrl'>): boolean {
  const store = usable(storeUrl);
  const address = store ?? usable(pkgUrl);
  if (!address) return false;
  if (isAndroid && !store) void native('QAVOAppUpdateModule').call('gotAppUpdatePager', inApp, address);
  else openUrlSafely(address).catch((error: unknown) => console.log('An error occurred', error));
  return true;
}
