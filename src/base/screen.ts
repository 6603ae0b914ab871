import { Dimensions, StatusBar } from 'react-native';
import { isAndroid, isIOS, isWeb } from '../platform/flags';

const window = Dimensions.get('window');

/** How large this window is beside the 375 by 667 that the screens were drawn for. Fixed at start. */
export const zoomScale = Math.min(window.width / 375, window.height / 667);

const measures = (width: number, height: number) => {
  const size = Dimensions.get('window');
  const { width: w, height: h } = size.width || size.height ? size : Dimensions.get('screen');
  return (w === width && h === height) || (w === height && h === width);
};

/** Whether the window has the shape of a notched iPhone. */
export const judgeIphoneX = () => !isWeb && ((isIOS && measures(375, 812)) || measures(414, 896));

const notched = [
  [375, 812],
  [414, 896],
  [390, 844],
  [428, 926],
  [360, 780],
  [393, 852],
  [430, 932],
  [402, 874],
  [420, 912],
  [440, 956],
] as const;
export const isIphoneX = () => isIOS && notched.some(([width, height]) => measures(width, height));
export const ifIphoneX = <A, B>(onNotched: A, elsewhere: B) => (isIphoneX() ? onNotched : elsewhere);

/** The usable height at start. Tall Android windows are measured without their status bar. */
export const deviceHeight =
  window.height + (isAndroid && window.height > 1.8 * window.width ? (StatusBar.currentHeight ?? 0) : 0);
