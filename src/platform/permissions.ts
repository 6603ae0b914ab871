import { PermissionsAndroid, type Permission } from 'react-native';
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

/** Requests an Android runtime permission by its short name ("CAMERA"). Always granted on other platforms. */
export async function getAndPermission(name: string, callback: (granted: boolean) => void = () => {}) {
  const granted = !isAndroid || ((await requestPermission(name)) ?? false);
  callback(granted);
  return granted;
}
