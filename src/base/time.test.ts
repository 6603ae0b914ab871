import { expect, it } from 'vitest';
import { timeLeft } from './time';

it.each([
  [90_061_000, 1, [1, 1, 1]],
  [5999, 0, [0, 0, 5]],
  [-1, 0, [0, 0, 0]],
])('%i ms are %i days and %j', (time, days, clock) => expect(timeLeft(time)).toEqual({ days, clock }));
