import { AppState } from 'react-native';
import { isWeb } from './flags';

/** The system runs short of memory. Browsers never say so. */
export function onMemoryWarning(listener: () => void) {
  if (isWeb) return () => {};
  const subscription = AppState.addEventListener('memoryWarning', listener);
  return () => subscription.remove();
}
