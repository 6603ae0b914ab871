import { AppState } from 'react-native';
import { isWeb } from './flags';

/** Subscribes to the system's low-memory warning. Browsers have none. */
export function onMemoryWarning(listener: () => void) {
  if (isWeb) return () => {};
  const subscription = AppState.addEventListener('memoryWarning', listener);
  return () => subscription.remove();
}
