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

/** The friend-assist activity on the screen. */
export interface FriendHelpState {
  /** Who started it. */
  authorImg: string;
  authorName: string;
  activityId: number | string;
  activityName: string;
  helpRule: string | null;
  helpSponsorList: readonly HelpLevel[];
  helpAssistant: string;
  /** All at once: no page follows. */
  helperList: { total: number; data: readonly Helper[]; empty?: true };
  currentNum: number;
  /** The first level is reached. */
  getRewards: boolean;
  timeOut: boolean;
  /** The signed-in user has helped already. */
  alreadyHelp: boolean;
  itemImg: string;
  itemName: string;
  shareData: { title: string; link: string; imgUrl: string; desc: string } | null;
}

type Act<Payload, Result = void> = (action: { payload: Payload }) => Promise<Result>;

export interface FriendHelpEffects {
  getFriendHelpData: Act<{ itemId: ItemId; userId: ItemId; activityId: ItemId }>;
  helpFriend: Act<{ itemId: ItemId; userId: ItemId; activityId: ItemId; helpUserId: number }, unknown>;
  getFriendHelpStatus: Act<{ userId: number; helpUserId: number; activityId: ItemId }>;
}
