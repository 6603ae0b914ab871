import { PermissionsAndroid, type Permission } from 'react-native';
import { isAndroid } from './flags';

/** Android's own question; nothing when it couldn't be asked. */
export async function requestPermission(name: string): Promise<boolean | undefined> {
  try {
    const answer: unknown = await PermissionsAndroid.request(`android.permission.${name}` as Permission);
    return typeof answer === 'boolean' ? answer : answer === PermissionsAndroid.RESULTS.GRANTED;
  } catch (failure) {
    console.warn(failure);
    return undefined;
  }
}

/** Asks Android for a runtime permission by its short name ("CAMERA"); elsewhere nothing needs asking. */
export async function getAndPermission(name: string, callback: (granted: boolean) => void = () => {}) {
  const granted = !isAndroid || ((await requestPermission(name)) ?? false);
  callback(granted);
  return granted;
}
