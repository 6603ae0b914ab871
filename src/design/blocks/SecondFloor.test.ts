/*
 * Checks floorAt against one evening period: whether the floor is open at a given time, and how
 * long to wait before checking again.
 */
import { expect, it } from 'vitest';
import { floorAt } from './SecondFloor';

/**
 * Also the longest wait floorAt returns: at 15:00 the opening is three hours away, yet one hour is
 * expected.
 */
const hour = 3_600_000;
/**
 * Months count from 0 here, so 4 is May, as in `evening`.
 */
const at = (text: string) =>
  new Date(2026, 4, 1, ...(text.split(':').map(Number) as [number, number])).getTime();
const evening: [string, string] = ['2026-05-01 18:00:00', '2026-05-01 22:00:00'];

it.each([
  ['15:00', false, hour],
  ['17:30', false, hour / 2],
  ['18:00', true, hour],
  ['21:30', true, hour / 2],
  ['22:01', false, undefined],
])('at %s the floor is open: %s', (time, isOpen, recheckInMs) => {
  // Uncapped waits run one millisecond past the change, hence the tolerance of 1 below.
  const floor = floorAt(at(time), evening);
  expect(floor.isOpen).toBe(isOpen);
  if (recheckInMs === undefined) expect(floor.recheckInMs).toBeUndefined();
  else expect(Math.abs(floor.recheckInMs! - recheckInMs)).toBeLessThanOrEqual(1);
});

it('is neither open nor closed without both times', () => {
  expect(floorAt(at('19:00'), [evening[0]])).toEqual({});
});
