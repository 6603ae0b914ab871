import { Toast } from '../kit';
import { isAndroid, isIOS } from '../platform/flags';
import { requestPermission } from '../platform/permissions';

/**
 * Requests the camera permission, and shows where to grant it if denied. Undefined on the site, or if the
 * request fails.
 */
export async function hasCameraAuth(): Promise<boolean | undefined> {
  if (isIOS) return true;
  const granted = isAndroid ? await requestPermission('CAMERA') : undefined;
  if (granted === false) Toast.info('请在设置中开启相机权限');
  return granted;
}
