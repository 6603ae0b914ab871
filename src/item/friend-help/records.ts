import type { Act } from '../../app/store/model';
import type { ItemId } from '../../base/item-types';

export interface FriendHelpAnswer {
  sponsorInfo: { avatarUrl?: string; nickname?: string; alreadyHelpNum: number };
  activityInfo: {
    activityName?: string;
    helpRule?: string | null;
    helpSponsorList?: readonly HelpLevel[] | null;
    helpAssistant?: string;
  };
  helpRecordInfoList?: readonly Helper[] | null;
  effective: boolean;
}
export interface HelpLevel {
  helpNum: number;
  helpAward?: string;
}
export interface Helper {
  avatarUrl?: string;
  [field: string]: unknown;
}

/** `userId` is the initiator. */
export interface HelpAddress {
  itemId: ItemId;
  userId: ItemId;
  activityId: ItemId;
}

/** One initiator's friend-help campaign. */
export interface FriendHelpState {
  /** The initiator's avatar and name. */
  authorImg: string;
  authorName: string;
  helpRule: string | null;
  helpSponsorList: readonly HelpLevel[];
  helperList: readonly Helper[];
  currentNum: number;
  /** The first level is reached. */
  getRewards: boolean;
  timeOut: boolean;
  /** The signed-in user has helped already. */
  alreadyHelp: boolean;
  itemName: string;
  shareData: { title: string; link: string; imgUrl: string; desc: string };
}

export interface FriendHelpEffects {
  getFriendHelpData: Act<HelpAddress>;
  /** Whether the signed-in user has helped this initiator already. */
  getFriendHelpStatus: Act<{ userId: number; activityId: ItemId }, boolean>;
  /** Resolves with whether the help was accepted. */
  helpFriend: Act<HelpAddress & { helpUserId: number }, boolean>;
}
