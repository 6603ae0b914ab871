import { BackHandler } from 'react-native';

/** Android's back key. The newest listener is asked first; `true` means it has dealt with the key. */
export function onBackKey(listener: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
