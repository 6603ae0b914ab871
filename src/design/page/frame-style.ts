import type { ViewStyle } from 'react-native';
import { rem, useWindowWidth } from '../../kit';

const pixels = /^\s*(-?\d*\.?\d+)(px)?\s*$/;

/** Converts "12px" from the 375-wide design to a length on this screen. */
const pxtoNum = (text: unknown) => rem(Number(pixels.exec(String(text ?? ''))?.[1] ?? 0));

/** The part of a component's settings that holds its frame styles. */
export interface Framed {
  __styles?: Record<string, unknown>;
}
// oxlint-disable-next-line no-underscore-dangle -- the designer's name for it
const stylesOf = (settings: Framed) => settings.__styles ?? {};

const lengths = /^(top|right|bottom|left)$|width|height|margin|padding|radius|fontSize/i;

/** Scales pixel lengths. Percentages, colours and keywords are unchanged. */
export const frameStyle = (settings: Framed): ViewStyle =>
  Object.fromEntries(
    Object.entries(stylesOf(settings)).map(([name, value]) => [
      name,
      lengths.test(name) && pixels.test(String(value)) ? pxtoNum(value) : value,
    ]),
  );

/** The width available inside a frame. */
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
