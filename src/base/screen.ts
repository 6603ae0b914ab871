import { Dimensions, StatusBar } from 'react-native';
import { isAndroid, isIOS, isWeb } from '../platform/flags';

const window = Dimensions.get('window');

/** How large this window is beside the 375 by 667 that the screens were drawn for. Fixed at start. */
export const zoomScale = Math.min(window.width / 375, window.height / 667);

const longAndShort = () => {
  const size = Dimensions.get('window');
  const { width, height } = size.width || size.height ? size : Dimensions.get('screen');
  return [Math.max(width, height), Math.min(width, height)] as const;
};

/** iPhones with a notch or an island, and so without a home button, are more than twice as long as wide. */
export const isIphoneX = () => {
  const [long, short] = longAndShort();
  return isIOS && long > 2 * short;
};
/** Counts an Android window of a notched iPhone's size, too. */
export const judgeIphoneX = () => {
  const [long, short] = longAndShort();
  return isIphoneX() || (!isWeb && long === 896 && short === 414);
};
export const ifIphoneX = <A, B>(onNotched: A, elsewhere: B) => (isIphoneX() ? onNotched : elsewhere);

/** The usable height at start. Tall Android windows are measured without their status bar. */
export const deviceHeight =
  window.height + (isAndroid && window.height > 1.8 * window.width ? (StatusBar.currentHeight ?? 0) : 0);
