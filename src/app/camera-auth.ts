import { Toast } from '../kit';
import { isAndroid, isIOS } from '../platform/flags';
import { requestPermission } from '../platform/permissions';

/** Asks for the camera, and tells a user who refuses where to allow it. Nothing on the site, or when asking failed. */
export async function hasCameraAuth(): Promise<boolean | undefined> {
  if (isIOS) return true;
  const granted = isAndroid ? await requestPermission('CAMERA') : undefined;
  if (granted === false) Toast.info('请在设置中开启相机权限');
  return granted;
}
