/*
 * Pins the wording of the friend-help texts: how a name is masked, and what a level says before
 * and after it is reached.
 */
import { expect, test } from 'vitest';
import { changeAuthorName, getCountText, missingHelpers } from './texts';

test.each([
  [null, ''],
  ['默', '默'],
  ['一帆', '一*'],
  ['林知夏', '林*夏'],
  ['abcde', 'a***e'],
  ['abcdefg', 'a****fg'],
  ['书😀', '书*'],
  ['👩‍👧👍🏽🇨🇳❤️', '👩‍👧**❤️'],
])('%s is shown as %s', (name, shown) => expect(changeAuthorName(name)).toBe(shown));

test('each level says what it has brought or still needs', () => {
  const helpSponsorList = [3, 5].map((helpNum) => ({ helpNum, helpAward: '券' }));
  const at = (currentNum: number) => ({ helpSponsorList, currentNum });
  expect(getCountText(at(4), true)).toEqual([
    '已有3人助力，已获得券',
    '再获得1人助力, 就能获得券, 快去分享吧',
  ]);
  expect(getCountText(at(5), false)[1]).toBe('助力他的人数已达5，他又获得券');
  // Counts to the next level up: 3 helpers have reached 3, so 5 - 3 = 2.
  expect([0, 3, 4, 7].map((count) => missingHelpers(at(count)))).toEqual([3, 2, 1, 0]);
});
