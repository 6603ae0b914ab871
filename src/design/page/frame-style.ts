import type { ViewStyle } from 'react-native';
import { rem, useWindowWidth } from '../../kit';

const pixels = /^\s*(-?\d*\.?\d+)(px)?\s*$/;

/** "12px" as a length of this screen. The designer draws a page 375 wide. */
const pxtoNum = (text: unknown) => rem(Number(pixels.exec(String(text ?? ''))?.[1] ?? 0));

/** The settings of a component, as far as they tell of the frame that the designer has drawn around it. */
export interface Framed {
  __styles?: Record<string, unknown>;
}
// oxlint-disable-next-line no-underscore-dangle -- the designer's name for it
const stylesOf = (settings: Framed) => settings.__styles ?? {};

const lengths = /^(top|right|bottom|left)$|width|height|margin|padding|radius|fontSize/i;

/** Shares, colours and keywords stay as they are. */
export const frameStyle = (settings: Framed): ViewStyle =>
  Object.fromEntries(
    Object.entries(stylesOf(settings)).map(([name, value]) => [
      name,
      lengths.test(name) && pixels.test(String(value)) ? pxtoNum(value) : value,
    ]),
  );

/** The width that a frame leaves to what stands in it. */
export function useFrameWidth(settings: Framed): number {
  const styles = stylesOf(settings);
  const side = (kind: 'margin' | 'padding', end: 'Left' | 'Right') =>
    pxtoNum(styles[kind + end] ?? styles[`${kind}Horizontal`] ?? styles[kind]);
  return (
    useWindowWidth() -
    side('margin', 'Left') -
    side('margin', 'Right') -
    side('padding', 'Left') -
    side('padding', 'Right')
  );
}
