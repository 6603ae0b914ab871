import type { Act, ModelOf } from '../../app/store/model';
import type { ItemId } from '../../base/item-types';
import type { LivePlayerItem } from '../../platform/contracts';

export const liveStatus = { NOT_STARTED: 2, LIVE: 3, ENDED: 4 } as const;

/** A room as designed pages list it. */
export interface ListedRoom {
  channelId: number;
  channelName: string;
  coverPic?: string;
  liveStatus: number;
  /** 1: the ended room's recording is saved. */
  savedStatus?: number;
  /** JSON text of the recording's video ids. */
  vidInfo?: string | null;
  likes?: number;
  polyvChannelLikesDto?: { viewers?: number } | null;
  brandName?: string | null;
  brandLogo?: string | null;
  hostInfo?: { id: number; nickName?: string; imageUrl?: string } | null;
  estimateBegin: number | string;
}

export interface LiveRecord extends ListedRoom {
  /** The cover before the start. */
  guidePic?: string | null;
  /** Set when a person hosts the room. */
  userName?: string | null;
  liveDesc?: string | null;
  /** The signed-in viewer's id. */
  concurrentUserId?: number;
  concurrentUserNickName?: string;
  /** 1: the viewer has reserved the room. */
  reserveStatus?: number;
  couponUrl?: string | null;
  couponPic?: string | null;
  /** "3": the player fills the whole page. */
  scene?: string;
  itemLiveDTOS?: readonly unknown[] | null;
  /** 3: the room is offline. */
  postStatus?: number;
  categoryId?: number;
  categoryName?: string;
}

/** A room's view model, for the screens and the player. */
export interface LiveView extends LivePlayerItem {
  reserveStatus: boolean;
  couponUrl?: string;
  isStartLive: boolean;
  /** Set only while the start is in the future. */
  estimateBegin?: number;
  isliveing: boolean;
  isLived?: boolean;
  offline: boolean;
  isVideo: boolean;
}

export interface LiveDetail extends LiveRecord {
  viewModel: LiveView;
}

/** A guest's identity for watching and chatting. */
export interface VisitorInfo {
  nickName: string;
  uid: string;
}

export interface LiveItem {
  id: number;
  name: string;
  advertise?: string;
  mainImage?: string;
  lowPrice: number;
  iosPrice?: number | null;
  discountPrice?: number | null;
}

export interface ReportType {
  id: number;
  metadata: string;
}

export interface LiveReportTarget {
  liveId: number;
  liveName: string;
  /** 0 a live stream, 1 a replay. */
  liveType: 0 | 1;
  anchorId?: number;
  anchorName?: string;
  liveClassifyId?: number;
  liveClassifyName?: string;
  userId?: number;
}

export interface LiveReportRecord extends Partial<LiveReportTarget> {
  userPhone: string;
  reportType: number;
  reportTypeName: string;
  reportReason: string;
  imageUrls: readonly string[];
}

export interface LiveState {
  /** Keyed by page, so that a page never starts with another page's record. */
  liveDetails: Readonly<Record<string, LiveDetail>>;
}

export interface LiveEffects {
  getLiveDetail: Act<{ pageKey: string; id: ItemId }>;
  /** Reloads the room if its host has started or ended it. */
  checkLiveStatus: Act<{ pageKey: string; id: ItemId }>;
  /** Toggles the reservation. Resolves with whether the room is now reserved. */
  toggleReservation: Act<{ pageKey: string }, boolean>;
  getLiveRoomItems: Act<{ id: number }, readonly LiveItem[]>;
  /** Resolves with whether the text may be sent. */
  postLiveSensitiveValidate: Act<{ content: string }, boolean>;
  postReport: Act<LiveReportRecord>;
}

declare module '../../app/store/model' {
  interface Models {
    livePlv: ModelOf<LiveState, LiveEffects, { closeRoom: { pageKey: string } }>;
  }
}
