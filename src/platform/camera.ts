import { isAndroid } from './flags';
import { native } from './native';
import { nativeView } from './native-view';

export const CodeCamera = nativeView('CodeCamera');

/** Only Android has to be asked: on iOS the camera view raises the system's question itself. */
export const isCameraAllowed = async () =>
  !isAndroid || (await native('CodeCameraManager').call('checkDeviceAuthorizationStatus')) !== false;
