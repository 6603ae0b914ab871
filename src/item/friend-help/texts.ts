/*
 * Turns a campaign's levels and its count of helpers into the texts shown to the initiator and to
 * friends, and masks the initiator's name.
 */
import { charactersOf } from '../../app/hub';
import type { FriendHelpState } from './records';

/** Masks the middle of the initiator's name, keeping its length. */
export function changeAuthorName(given: string | null | undefined) {
  const name = charactersOf(given ?? '');
  const { length } = name;
  // Two characters hide the second. Longer names keep at least two and hide at most four: with
  // seven, four are hidden from floor(3 / 2) = 1, so 'abcdefg' becomes 'a****fg'.
  const hidden = length === 2 ? 1 : Math.min(Math.max(length - 2, 0), 4);
  const start = length === 2 ? 1 : Math.floor((length - hidden) / 2);
  return name.fill('*', start, start + hidden).join('');
}

type Progress = Pick<FriendHelpState, 'helpSponsorList' | 'currentNum'>;

/** One line for each level. */
export const getCountText = ({ helpSponsorList: levels, currentNum }: Progress, isSelf: boolean) =>
  levels.map(({ helpNum, helpAward = '' }, index) => {
    const mark = index ? '又' : '已';
    // A level equal to the count is reached.
    if (helpNum > currentNum)
      return `再获得${helpNum - currentNum}人助力, 就能获得${helpAward}${index === levels.length - 1 ? ', 快去分享吧' : ''}`;
    return isSelf
      ? `已有${helpNum}人助力，${mark}获得${helpAward}`
      : `助力他的人数已达${helpNum}，他${mark}获得${helpAward}`;
  });

/** How many friends the next level still needs. */
export const missingHelpers = ({ helpSponsorList, currentNum }: Progress) =>
  (helpSponsorList.find(({ helpNum }) => helpNum > currentNum)?.helpNum ?? currentNum) - currentNum;
