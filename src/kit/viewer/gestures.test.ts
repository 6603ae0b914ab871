/*
 * Plays finger positions through `createGestures` against a fake stage and checks which picture is
 * shown and where it ends up. The stage has no animation: a gliding placement takes effect at
 * once, so the row's position can be read right after a gesture. `open` gives each test its own
 * gestures, record and clock.
 */
import { expect, test } from 'vitest';
import { createGestures, PAGE_GAP_PX } from './gestures';
import type { Placement, Point } from './zoom';

const screen = { width: 400, height: 800 };
const pitch = screen.width + PAGE_GAP_PX;

/** Three pictures, each as wide as the screen and half as high; the middle one is shown. */
function open() {
  // The row starts at -416, one picture of 400 and one gap of 16 to the left, so the gesture
  // offset starts at 0.
  const seen = { index: 1, row: -pitch, placement: { scale: 1, x: 0, y: 0 } as Placement };
  let time = 0;
  const gestures = createGestures(
    {
      screen: () => screen,
      picture: () => ({ width: 400, height: 400 }),
      placePicture(index, placement) {
        // While turning, the new picture is placed before `onTurn` changes `seen.index`, so that
        // placement is ignored here and `onTurn` resets the record instead.
        if (index === seen.index) seen.placement = placement;
      },
      placeRow(x) {
        seen.row = x;
      },
      rowPosition: () => seen.row,
      onTurn(index) {
        seen.index = index;
        seen.placement = { scale: 1, x: 0, y: 0 };
      },
    },
    3,
    1,
  );
  /** Each step lists the finger positions. A final empty step is added to lift the fingers. */
  const play = (steps: readonly (readonly Point[])[], pace = 50) => {
    // The clock runs on between calls of `play`, so that two calls can form a double tap.
    for (const points of [...steps, []]) gestures.touch(points, (time += pace));
  };
  return { gestures, seen, play };
}
const one = (...xs: number[]) => xs.map((x) => [{ x, y: 0 }]);
const two = (...halves: number[]) =>
  halves.map((half) => [
    { x: -half, y: 0 },
    { x: half, y: 0 },
  ]);

// A third of the screen, about 133, decides slow drags: 160 turns the page and 80 doesn't. At a
// pace of 16 the speed counts too: the flick back ends at 40/16 = 2.5 to the right while the
// offset is -40, so the signs differ.
test.each([
  ['a long drag turns the page', one(100, 0, -60), 1000, 2],
  ['a short one comes back', one(100, 50, 20), 1000, 1],
  ['a short flick turns it', one(100, 80, 50), 16, 2],
  ['a flick back to where it came from does not', one(100, 20, 60), 16, 1],
  ['to the right comes the one before', one(0, 100, 200), 1000, 0],
])('%s', (_name, steps, pace, index) => {
  const { seen, play } = open();
  play(steps, pace);
  // The first picture needs a plain 0, because `-index * pitch` would be -0, which `toEqual` tells
  // apart from 0.
  expect([seen.index, seen.row]).toEqual([index, index === 0 ? 0 : -index * pitch]);
});

test('there is nothing before the first picture and behind the last', () => {
  const { gestures, seen } = open();
  for (const step of [1, 1, 1]) gestures.turnBy(step);
  expect(seen.index).toBe(2);
  for (const step of [-1, -1, -1]) gestures.turnBy(step);
  expect(seen.index).toBe(0);
});

test('two fingers enlarge what is between them; then one moves the picture first and the page after its edge', () => {
  const { seen, play } = open();
  play(two(50, 75, 100));
  expect(seen.placement).toEqual({ scale: 2, x: 0, y: 0 });
  play(one(0, 150), 1000);
  expect([seen.placement.x, seen.index]).toEqual([150, 1]);
  play(one(0, 50), 1000);
  // At scale 2 the picture is 800 wide and can move (800 - 400) / 2 = 200 either way, so 150 + 50
  // just reaches its edge.
  expect([seen.placement.x, seen.index]).toEqual([200, 1]);
  play(one(0, 200), 1000);
  expect([seen.placement.scale, seen.index]).toEqual([1, 0]);
  play(two(100, 40));
  // The fingers close from 200 to 80 apart, which is held at 0.7 during the pinch and settles at 1
  // on release.
  expect(seen.placement.scale).toBe(1);
});

test('a double tap enlarges around the finger and back; two taps far apart in time or place do not', () => {
  const { seen, play } = open();
  play(one(100), 60);
  play(one(100), 60);
  // The point at 100 stays under the finger: 100 - 100 * 2.5 = -150.
  expect(seen.placement).toEqual({ scale: 2.5, x: -150, y: 0 });
  play(one(100), 60);
  play(one(100), 60);
  expect(seen.placement.scale).toBe(1);
  play(one(100), 60);
  play(one(-100), 60);
  expect(seen.placement.scale).toBe(1);
  play(one(-100), 400);
  expect(seen.placement.scale).toBe(1);
});
