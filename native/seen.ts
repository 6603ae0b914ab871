import type { Box } from './layout';
import { isAcross, isHidden, isScroller, shiftOf } from './mounting';
import type { startPhone } from './phone';
import type { View } from './views';

export type Phone = Awaited<ReturnType<typeof startPhone>>;

/** What this needs of a phone. */
export type Front = Pick<Phone, 'views' | 'roots' | 'mounting' | 'screen'>;

/** A region of the window, by its edges. */
export interface Region {
  left: number;
  top: number;
  right: number;
  bottom: number;
}
/** A view of the screen in front, with its place in the window. */
export interface Seen extends Region {
  view: View;
  /** Where the views around it let it be seen. */
  clip: Region;
  /** The same, after any amount of scrolling. */
  reach: Region;
  outer: Seen[];
  children: Seen[];
}

export const overlap = (a: Region, b: Region): Region => ({
  left: Math.max(a.left, b.left),
  top: Math.max(a.top, b.top),
  right: Math.min(a.right, b.right),
  bottom: Math.min(a.bottom, b.bottom),
});

const layerOf = ({ props }: View) => Number(props.zIndex ?? 0);

export const textOf = (view: View): string =>
  view.viewName === 'RCTRawText' ? String(view.props.text) : view.children.map(textOf).join('');

/** The views of the top screen, and what lies over it, in the order in which they are drawn. A text or an icon is one. */
export function seenOn({ views, roots, mounting, screen }: Front): Seen[] {
  const seen: Seen[] = [];
  const top = views().findLast(({ viewName }) => viewName === 'RNSScreen');
  const visit = (view: View, x: number, y: number, clip: Region, reach: Region, outer: Seen[]) => {
    if (isHidden(view) || view.props.opacity === 0) return;
    if (view.viewName === 'RNSScreen' && view.tag !== top?.tag) return;
    const [box, shift, offset] = [mounting.boxOf(view), shiftOf(view), mounting.offsetOf(view)];
    const region = regionOf({ ...box, x: x + box.x + shift.x, y: y + box.y + shift.y });
    const one: Seen = { ...region, view, clip, reach, outer, children: [] };
    outer.at(-1)?.children.push(one);
    seen.push(one);
    const scrolls = isScroller(view);
    const clips = scrolls || view.props.overflow === 'hidden';
    const inner = clips ? overlap(clip, region) : clip;
    const endless = isAcross(view)
      ? { left: -Infinity, right: Infinity }
      : { top: -Infinity, bottom: Infinity };
    const reachable = clips ? { ...overlap(reach, region), ...(scrolls && endless) } : reach;
    if (/^RNSVG|Text$/.test(view.viewName)) return;
    for (const child of view.children.toSorted((a, b) => layerOf(a) - layerOf(b))) {
      visit(child, region.left - offset.x, region.top - offset.y, inner, reachable, [...outer, one]);
    }
  };
  const window = regionOf({ x: 0, y: 0, ...screen });
  for (const view of roots()) visit(view, 0, 0, window, window, []);
  return seen;
}

const regionOf = ({ x, y, width, height }: Box): Region => ({
  left: x,
  top: y,
  right: x + width,
  bottom: y + height,
});
