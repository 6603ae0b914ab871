import { Dimensions, StatusBar } from 'react-native';
import { isAndroid } from '../platform/flags';
import { designWidth } from './column';

const DESIGN_HEIGHT = 667;
const { width, height } = Dimensions.get('window');

/** The window's size at start, relative to the design's size. */
export const zoomScale = Math.min(width / designWidth, height / DESIGN_HEIGHT);

/** The usable height at start. Tall Android windows are measured without their status bar. */
export const deviceHeight = height + (isAndroid && height > 1.8 * width ? (StatusBar.currentHeight ?? 0) : 0);
