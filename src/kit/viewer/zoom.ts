export interface Point {
  x: number;
  y: number;
}
export interface Size {
  width: number;
  height: number;
}
/** A picture's offset from the centre of the screen, and its zoom relative to the fitted size. */
export interface Placement extends Point {
  scale: number;
}

export const fitted: Placement = { scale: 1, x: 0, y: 0 };

const within = (value: number, limit: number) => Math.min(limit, Math.max(-limit, value));

/** The largest size at which the whole picture fits the screen. */
export function fit(picture: Size, screen: Size): Size {
  const scale = Math.min(screen.width / picture.width, screen.height / picture.height);
  return { width: picture.width * scale, height: picture.height * scale };
}

/** The zoom at which the picture covers the screen. A very long picture needs more than the usual limit for that. */
const fillScale = (picture: Size, screen: Size) =>
  Math.max(screen.width / picture.width, screen.height / picture.height);
const largestScale = (picture: Size, screen: Size) => Math.max(4, 1.5 * fillScale(picture, screen));

/** How far the picture can be panned before its edge comes inside the screen. */
const reach = (scale: number, picture: Size, screen: Size): Point => ({
  x: Math.max(0, (picture.width * scale - screen.width) / 2),
  y: Math.max(0, (picture.height * scale - screen.height) / 2),
});

export function settle({ scale, x, y }: Placement, picture: Size, screen: Size): Placement {
  const allowed = Math.min(largestScale(picture, screen), Math.max(1, scale));
  const limit = reach(allowed, picture, screen);
  return { scale: allowed, x: within(x, limit.x) || 0, y: within(y, limit.y) || 0 };
}

/** A one-finger drag. `beyond` is the horizontal distance past the picture's edge, which moves the row instead. */
export function drag(from: Placement, by: Point, picture: Size, screen: Size) {
  const wanted = from.x + by.x;
  const placement = settle({ ...from, x: wanted, y: from.y + by.y }, picture, screen);
  return { placement, beyond: wanted - placement.x };
}

/** Zooms around a point, so that the content under the point stays under it. */
function scaleAround(from: Placement, scale: number, start: Point, end = start): Placement {
  const ratio = scale / from.scale;
  return { scale, x: end.x - (start.x - from.x) * ratio, y: end.y - (start.y - from.y) * ratio };
}

const middle = (a: Point, b: Point): Point => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

type Fingers = readonly [Point, Point];

export function pinch(from: Placement, start: Fingers, now: Fingers): Placement {
  const growth = distance(...now) / Math.max(1, distance(...start));
  // Allows zooming out a little below the fitted size, as feedback that the limit is reached.
  return scaleAround(from, Math.max(0.7, from.scale * growth), middle(...start), middle(...now));
}

/** A double tap zooms in, or back out to the fitted size. */
export function toggleZoom(from: Placement, at: Point, picture: Size, screen: Size): Placement {
  if (from.scale > 1.01) return fitted;
  const scale = Math.max(2.5, fillScale(picture, screen));
  return settle(scaleAround(from, scale, at), picture, screen);
}
