/*
 * A blank friend-help campaign in one shared constant: empty texts, a count of zero and each flag
 * off.
 */
import type { FriendHelpState } from './records';

export const noFriendHelp: FriendHelpState = {
  authorImg: '',
  authorName: '',
  activityId: '',
  activityName: '',
  helpRule: null,
  helpSponsorList: [],
  helpAssistant: '',
  helperList: { total: 0, data: [] },
  currentNum: 0,
  getRewards: false,
  timeOut: false,
  alreadyHelp: false,
  itemImg: '',
  itemName: '',
  shareData: null,
};
