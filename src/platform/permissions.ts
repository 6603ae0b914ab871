import { PermissionsAndroid, type Permission } from 'react-native';
import { isAndroid, isIOS } from './flags';

let tell = (text: string): void => console.warn(text);
/** The kit hands its toast in here, since the platform room lies below it. */
export const setPermissionNotice = (notice: (text: string) => void) => {
  tell = notice;
};

const ask = async (name: string) => {
  const answer: unknown = await PermissionsAndroid.request(`android.permission.${name}` as Permission);
  return typeof answer === 'boolean' ? answer : answer === PermissionsAndroid.RESULTS.GRANTED;
};

/** Asks Android for a runtime permission by its short name ("CAMERA"); elsewhere nothing needs asking. */
export async function getAndPermission(name: string, callback: (granted: boolean) => void = () => {}) {
  let granted = true;
  if (isAndroid) {
    try {
      granted = await ask(name);
    } catch (failure) {
      console.warn(failure);
      granted = false;
    }
  }
  callback(granted);
  return granted;
}

/** Resolves with nothing where there is no camera permission to speak of, or asking for it failed. */
export async function hasCameraAuth(): Promise<boolean | undefined> {
  if (isIOS) return true;
  if (!isAndroid) return undefined;
  try {
    const granted = await ask('CAMERA');
    if (!granted) tell('请在设置中开启相机权限');
    return granted;
  } catch (failure) {
    console.warn(failure);
    return undefined;
  }
}
