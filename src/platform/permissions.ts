import { PermissionsAndroid, type Permission } from 'react-native';
import { isAndroid } from './flags';

async function ask(name: string): Promise<boolean> {
  try {
    const answer: unknown = await PermissionsAndroid.request(`android.permission.${name}` as Permission);
    return typeof answer === 'boolean' ? answer : answer === PermissionsAndroid.RESULTS.GRANTED;
  } catch (failure) {
    console.warn(failure);
    return false;
  }
}

/** Asks Android for a runtime permission by its short name ("CAMERA"); elsewhere nothing needs asking. */
export async function getAndPermission(name: string, callback: (granted: boolean) => void = () => {}) {
  const granted = !isAndroid || (await ask(name));
  callback(granted);
  return granted;
}
