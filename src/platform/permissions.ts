import { PermissionsAndroid, Platform, type Permission } from 'react-native';
import { isAndroid } from './flags';

/** Shows Android's permission dialog. Resolves with undefined if the request itself fails. */
export async function requestPermission(name: string): Promise<boolean | undefined> {
  try {
    const answer: unknown = await PermissionsAndroid.request(`android.permission.${name}` as Permission);
    return typeof answer === 'boolean' ? answer : answer === PermissionsAndroid.RESULTS.GRANTED;
  } catch (failure) {
    console.warn(failure);
    return undefined;
  }
}

/** From this Android version on, apps write into their own folder unasked, and the permission is always refused. */
const WRITES_UNASKED = 29;

/** Requests an Android runtime permission by its short name ("CAMERA"). Always granted on other platforms. */
export async function getAndPermission(name: string, callback: (granted: boolean) => void = () => {}) {
  const isNeeded =
    isAndroid && !(name === 'WRITE_EXTERNAL_STORAGE' && Number(Platform.Version) >= WRITES_UNASKED);
  const granted = !isNeeded || ((await requestPermission(name)) ?? false);
  callback(granted);
  return granted;
}
