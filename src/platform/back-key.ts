import { BackHandler } from 'react-native';

/** Subscribes to Android's back key. The newest listener runs first, and returns true if it has handled the key. */
export function onBackKey(listener: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
