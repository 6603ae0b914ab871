import { drag, fitted, pinch, settle, toggleZoom } from './zoom';
import type { Placement, Point, Size } from './zoom';

/** What the gestures act on: a horizontal row of pictures, each as wide as the screen. */
interface Stage {
  screen(): Size;
  /** The picture's size when fitted to the screen. */
  picture(index: number): Size;
  placePicture(index: number, placement: Placement, gliding: boolean): void;
  placeRow(x: number, gliding: boolean): void;
  /** The row's current position, also during an animation. */
  rowPosition(): number;
  onTurn(index: number): void;
}

/** The gap between two pictures. */
export const PAGE_GAP_PX = 16;
const TOUCH_SLOP_PX = 8;
const DOUBLE_TAP_MS = 300;
/** A swipe at least this fast turns the page, however short it is. */
const FLICK_PX_PER_MS = 0.3;

/** Translates touches into pans, zooms and page turns. Points are relative to the centre of the screen. */
export function createGestures(stage: Stage, count: number, first: number) {
  let index = first;
  let placement = fitted;
  let offset = 0;
  let start = { placement, offset, points: [] as readonly Point[] };
  let moved = false;
  let speed = 0;
  let last = { x: 0, time: 0 };
  let lastTap = { x: 0, y: 0, time: -Infinity };

  const pitch = () => stage.screen().width + PAGE_GAP_PX;
  const place = (next: Placement, row: number, gliding: boolean) => {
    placement = next;
    offset = row;
    stage.placePicture(index, placement, gliding);
    stage.placeRow(offset - index * pitch(), gliding);
  };
  const rest = () => place(settle(placement, stage.picture(index), stage.screen()), 0, true);

  function turnTo(target: number) {
    if (target < 0 || target >= count || target === index) return rest();
    stage.placePicture(index, fitted, true);
    index = target;
    place(fitted, 0, true);
    stage.onTurn(index);
  }

  function move(points: readonly Point[], time: number) {
    const [point, second] = points as [Point, Point?];
    const [from, secondFrom] = start.points as [Point, Point?];
    if (second && secondFrom) {
      moved = true;
      return place(pinch(start.placement, [from, secondFrom], [point, second]), start.offset, false);
    }
    const by = { x: point.x - from.x, y: point.y - from.y };
    if (!moved && Math.hypot(by.x, by.y) < TOUCH_SLOP_PX) return;
    moved = true;
    if (time > last.time) speed = (point.x - last.x) / (time - last.time);
    last = { x: point.x, time };
    const { placement: next, beyond } = drag(start.placement, by, stage.picture(index), stage.screen());
    const row = start.offset + beyond;
    const atEnd = (row > 0 && index === 0) || (row < 0 && index === count - 1);
    place(next, atEnd ? row / 3 : row, false);
  }

  function tap(point: Point, time: number) {
    const near = Math.hypot(point.x - lastTap.x, point.y - lastTap.y) < 40;
    if (near && time - lastTap.time < DOUBLE_TAP_MS) {
      lastTap.time = -Infinity;
      place(toggleZoom(placement, point, stage.picture(index), stage.screen()), 0, true);
    } else lastTap = { ...point, time };
  }

  function release(time: number) {
    if (!moved) return tap(start.points[0]!, time);
    const flicked = time - last.time < 100 && Math.abs(speed) > FLICK_PX_PER_MS && speed * offset > 0;
    if (offset !== 0 && (flicked || Math.abs(offset) > stage.screen().width / 3))
      return turnTo(index - Math.sign(offset));
    rest();
  }

  return {
    /** Call on every touch change, with all current fingers in the order in which they touched down. */
    touch(points: readonly Point[], time: number) {
      if (points.length > 0 && points.length === start.points.length) return move(points, time);
      if (points.length === 0) {
        if (start.points.length > 0) release(time);
        start = { ...start, points };
        return;
      }
      if (start.points.length === 0) {
        moved = false;
        speed = 0;
        offset = stage.rowPosition() + index * pitch();
      }
      last = { x: points[0]!.x, time };
      start = { placement, offset, points };
    },
    turnBy: (pages: number) => turnTo(index + pages),
    /** Call after the screen is resized. */
    place: () => place(fitted, 0, false),
  };
}
