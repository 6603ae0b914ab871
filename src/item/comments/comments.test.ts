/*
 * Checks that followUpLabel counts dates, not hours: two minutes across midnight make one day, and
 * nearly 24 hours within one date make none.
 */
import { expect, it } from 'vitest';
import { followUpLabel } from './ItemEvaluationChild';

const at = (text: string) => new Date(text).getTime();

it.each([
  ['2026-03-01T00:05', '2026-03-01T23:50', '购买当天追评'],
  ['2026-03-01T23:59', '2026-03-02T00:01', '用户1天后追评'],
  ['2026-02-27T12:00', '2026-03-06T08:00', '用户7天后追评'],
])('a comment of %s, added to at %s: %s', (since, later, label) => {
  expect(followUpLabel(at(since), at(later))).toBe(label);
});
