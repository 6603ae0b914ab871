import { isAndroid } from './flags';
import { native } from './native';
import { nativeView } from './native-view';

export const CodeCamera = nativeView('CodeCamera');

/** Only Android needs this check: on iOS the camera view shows the permission dialog itself. */
export const isCameraAllowed = async () =>
  !isAndroid || (await native('CodeCameraManager').call('checkDeviceAuthorizationStatus')) !== false;
