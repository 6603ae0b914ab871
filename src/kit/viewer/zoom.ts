export interface Point {
  x: number;
  y: number;
}
export interface Size {
  width: number;
  height: number;
}
/** Where a picture stands, from the middle of the screen, and how much larger it is than when it fits. */
export interface Placement extends Point {
  scale: number;
}

export const fitted: Placement = { scale: 1, x: 0, y: 0 };

const within = (value: number, limit: number) => Math.min(limit, Math.max(-limit, value));

/** A picture as large as the screen shows it whole. */
export function fit(picture: Size, screen: Size): Size {
  const scale = Math.min(screen.width / picture.width, screen.height / picture.height);
  return { width: picture.width * scale, height: picture.height * scale };
}

/** A long picture may be drawn as wide as the screen, however small it is when it fits. */
const fillScale = (picture: Size, screen: Size) =>
  Math.max(screen.width / picture.width, screen.height / picture.height);
const largestScale = (picture: Size, screen: Size) => Math.max(4, 1.5 * fillScale(picture, screen));

/** How far the picture can be moved before its edge leaves the screen's. */
const reach = (scale: number, picture: Size, screen: Size): Point => ({
  x: Math.max(0, (picture.width * scale - screen.width) / 2),
  y: Math.max(0, (picture.height * scale - screen.height) / 2),
});

export function settle({ scale, x, y }: Placement, picture: Size, screen: Size): Placement {
  const allowed = Math.min(largestScale(picture, screen), Math.max(1, scale));
  const limit = reach(allowed, picture, screen);
  return { scale: allowed, x: within(x, limit.x) || 0, y: within(y, limit.y) || 0 };
}

/** One finger: what the picture can't follow sideways moves the row of pictures. */
export function drag(from: Placement, by: Point, picture: Size, screen: Size) {
  const wanted = from.x + by.x;
  const placement = settle({ ...from, x: wanted, y: from.y + by.y }, picture, screen);
  return { placement, beyond: wanted - placement.x };
}

/** Grows from a point of the screen, which keeps what it shows. */
function scaleAround(from: Placement, scale: number, start: Point, end = start): Placement {
  const ratio = scale / from.scale;
  return { scale, x: end.x - (start.x - from.x) * ratio, y: end.y - (start.y - from.y) * ratio };
}

const middle = (a: Point, b: Point): Point => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

type Fingers = readonly [Point, Point];

export function pinch(from: Placement, start: Fingers, now: Fingers): Placement {
  const growth = distance(...now) / Math.max(1, distance(...start));
  // A little smaller than fitting shows that there is an end.
  return scaleAround(from, Math.max(0.7, from.scale * growth), middle(...start), middle(...now));
}

/** A double tap: to where details can be read, and back. */
export function toggleZoom(from: Placement, at: Point, picture: Size, screen: Size): Placement {
  if (from.scale > 1.01) return fitted;
  const scale = Math.max(2.5, fillScale(picture, screen));
  return settle(scaleAround(from, scale, at), picture, screen);
}
