import type { ReaderStyleTable } from '../../platform/contracts';
import { isIOS } from '../../app/hub';

/** Class name, font size, and the small, normal and large line heights, in points. */
const sizes = [
  ['xs', 12, 20, 24, 28],
  ['s', 16, 26, 30, 34],
  ['m', 18, 30, 34, 38],
  ['l', 22, 36, 40, 44],
  ['xl', 26, 34, 40, 46],
  ['xxl', 30, 40, 48, 56],
] as const;

/** Android's engine counts in multiples of its base font. */
const BASE_FONT_POINTS = 16;
const line = (points: number) => (isIOS ? points : Math.round((points / BASE_FONT_POINTS) * 100) / 100);

const systemFont = isIOS
  ? { className: 'defaultFont', fontName: 'PingFangSC-Regular', filePath: 'file:///android_asset/test.ttf' }
  : { className: '', fontName: '', filePath: '' };

/**
 * The styles behind the settings' class names. The engine stores these names, so the odd colour names must
 * stay.
 */
export const CSSConfig: ReaderStyleTable = {
  background: [
    { className: 'padding_xs', color: '#F7F7F7' },
    { className: 'padding_m', color: '#F9F1DB' },
    { className: 'padding_xl', color: '#F9ECC3' },
    { className: 'padding_xxl', color: '#DEE2C3' },
  ],
  fontFamily: [{ describeName: '系统字体', ...systemFont }],
  fontSize: sizes.map(([className, size, short, normal, high]) => ({
    className,
    size: isIOS ? size : size / BASE_FONT_POINTS,
    lineHeightShort: line(short),
    lineHeightNormal: line(normal),
    lineHeightHigh: line(high),
  })),
};
