import { Dimensions, StatusBar } from 'react-native';
import { isAndroid, isIOS } from '../platform/flags';

const window = Dimensions.get('window');

/** How large this window is beside the 375 by 667 that the screens were drawn for. Fixed at start. */
export const zoomScale = Math.min(window.width / 375, window.height / 667);

/** iPhones with a notch or an island, and so without a home button, are more than twice as long as wide. */
export const isIphoneX = () => {
  const { width, height } = Dimensions.get('window');
  return isIOS && Math.max(width, height) > 2 * Math.min(width, height);
};
export const ifIphoneX = <A, B>(onNotched: A, elsewhere: B) => (isIphoneX() ? onNotched : elsewhere);

/** The usable height at start. Tall Android windows are measured without their status bar. */
export const deviceHeight =
  window.height + (isAndroid && window.height > 1.8 * window.width ? (StatusBar.currentHeight ?? 0) : 0);
