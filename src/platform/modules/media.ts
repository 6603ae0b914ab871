/** Configures the request with which the video player authorises a lesson. */
export interface PlayerAuthorisationModule {
  setAuthRequestUrl?(url: string): void;
  setAuthRequestHeader?(header: Record<string, string>): void;
}

export interface LessonSource {
  /** The lesson's id; the audio player's progress events carry it. */
  sourceId?: number;
  videoId: string;
  /** The downloaded file, which plays without a network. */
  localPath?: string;
  title?: string;
  coverUrl?: string;
  /** Where to begin, in milliseconds. */
  seekTo?: number;
  autoPlay?: boolean;
}

/**
 * The app's single audio player. It plays on across screens and in the background, and has its own notification. A pause
 * that the app hasn't asked for (a call, unplugged headphones, the lock screen) is reported as progress.
 */
export interface MusicModule {
  setAutoPlay(on: boolean): void;
  notifitionOnClickJumpUrl?(url: string): void;
  setSource(source: LessonSource): void;
  /** After an error, loads the source again at its position. */
  startPlay(): void;
  pause(): void;
  replay?(): void;
  seekToPosition(milliseconds: number): void;
  seekRelativePosition(milliseconds: number): void;
  releaseMusicSource(): void;
}

export interface PlayerFailure {
  errorInfo: { errorMsg: string };
}

/** Positions are in milliseconds. */
export interface MusicEvents {
  onMusicProgress: {
    currentPosition: number;
    bufferingPosition: number;
    totalPosition: number;
    isPlaying: boolean;
    sourceId?: number;
  };
  onMusicCompletion: { currentPosition: number; totalPosition: number };
  onMusicNextClick: undefined;
  onMusicStop: undefined;
  onMusicError: PlayerFailure;
  onAuthFetchError: PlayerFailure;
  onMusicClose: undefined;
}

type ViewEvent<Fields = object> = (event: { nativeEvent: Fields }) => void;

export interface VideoFailure {
  errorCode: number;
  errorMsg?: string;
}

/**
 * The view `AliyunVideoView`, with controls of its own. Its child is the tip view. It pauses when the app leaves the
 * foreground, and ends with its view.
 */
export interface VideoViewProps {
  autoPlay?: boolean;
  /** The playing time between two progress events. */
  msOfProgressInterval?: number;
  videoTitle?: string;
  pageState?: boolean;
  onBackClick?: ViewEvent;
  onFirstFrame?: ViewEvent;
  onCompletion?: ViewEvent;
  /** In milliseconds. */
  onPlayProgress?: ViewEvent<{ currentPosition: number; totalPosition: number }>;
  onAuthFetchError?: ViewEvent<VideoFailure>;
  onScreenLock?: ViewEvent<{ isScreenLock: boolean }>;
  onFullScreenChanged?: ViewEvent<{ isFull: boolean }>;
}

/** The app sends each of these commands to the tip view first, then to the video view. */
export interface VideoTipViewCommands {
  /** Keeps the position. */
  stopPlay(): void;
  replay(): void;
  continuePlay(): void;
  /** Does the same as `startPlay`, which is what the app sends after an error. */
  retryPlay(): void;
}

export interface VideoViewCommands extends VideoTipViewCommands {
  setSource(source: LessonSource): void;
  /** After an error, loads the source again at its position. */
  startPlay(): void;
  seekTo(milliseconds: number): void;
  hideControlBar(): void;
  exitFullScreen(): void;
  setVideoViewFullScreen(isFull: boolean): void;
}

/**
 * The view `AliyunVideoTipView`. It reports buffering, errors and network changes, and shows its children
 * over the video.
 */
export interface VideoTipViewProps {
  floatVisible: boolean;
  onNetChange?: ViewEvent<{ is4GNet: boolean }>;
  onErrorTip?: ViewEvent<VideoFailure & { isOnError: boolean }>;
  onBufferTip?: ViewEvent<{ isBufferLoading: boolean }>;
  onPrepareTip?: ViewEvent<{ isOnPrepare: boolean }>;
  /** Whatever has interrupted the video is over: it plays. */
  onHideAllTips?: ViewEvent;
}

export interface DownloadTask {
  vid: string;
  format: string;
  quality: string;
  /** On iOS below `DocumentDirectoryPath`, since each update of the app moves that folder. */
  savePath?: string;
  status?: 'Prepare' | 'Start' | 'Stop' | 'Complete' | 'Error';
}

export interface DownloadInfo extends DownloadTask {
  /** Percent. */
  progress: number;
}

/** Downloads lessons. A task is identified by its vid, format and quality. */
export interface MediaDownloadModule {
  initConfigure?(): void;
  /** For a new task, the app passes its whole database record. */
  startDownloadTasks(tasks: Omit<DownloadTask, 'status'>[]): void;
  stopDownloadTasks(tasks: DownloadTask[]): void;
  deleteDownloadTasks(tasks: DownloadTask[]): void;
  stopAllTask(): void;
  /** In bytes. */
  getFSInfo(): Promise<{ freeSpace: number }>;
}

export interface MediaDownloadEvents {
  Event_DownLoad: {
    eventName:
      | 'onPrepare'
      | 'onStart'
      | 'onProgress'
      | 'onError'
      | 'onAuthFetchError'
      | 'onCompletion'
      | (string & {});
    infoList: DownloadInfo[];
    mediaInfo?: { vid: string; savePath: string };
    msg?: string;
  };
}

export interface LiveModule {
  initPLV(account: string, appId: string, appSecret: string): void;
}

/** The room's details and the viewer, for the live view. */
export interface LivePlayerItem {
  channelId: number;
  channelName: string;
  coverPic?: string;
  brandTitle?: string;
  brandLogo?: string;
  isShowBrand: boolean;
  liveDesc: string;
  islogin: boolean;
  uid: string;
  uName: string;
  hasCoupon: boolean;
  couponPic?: string;
  hasShop: boolean;
  /** False: the room fills the whole page. */
  isCld: boolean;
  /** The recording to replay; empty for a live stream. */
  vid: string;
}

export interface LivePlayerConfig {
  channelId: string;
  vid: string;
  /** 0: the video is above the chat; 1: the video fills the page. */
  type: 0 | 1;
  item: LivePlayerItem;
}

/**
 * The commands of the view `PLVCorePlayerView`. It pauses when the app leaves the foreground, and may be removed without
 * `deallocPlayer`: its player must end with it.
 */
export interface LiveViewCommands {
  loadPlayerConfig(config: LivePlayerConfig): void;
  /** With `rest`, the view responds with a "rest" notification that has the same fields. */
  deallocPlayer(fields: Partial<LivePlayerItem> & { rest?: true }): void;
  /** Sends the chat message that the view has been holding for the app's approval. */
  actionCompletion(held: { action: 'sendMsg'; content: string }): void;
}

export type LiveNotification =
  | { action: 'back' | 'share' | 'coupon' | 'shop' | 'report' | 'login' | 'like' | 'banUserRoom' }
  | { action: 'sendMsg' | 'socketReceive' | 'toast'; content: string }
  | ({ action: 'rest' } & LivePlayerItem)
  | { action: 'loadPlayerCompleted'; success: boolean; message?: string }
  | { action: 'exitFullScreen'; isFull: boolean };

export interface LiveViewProps {
  onNotificationPost: ViewEvent<LiveNotification>;
}

/** The view `PlainVideoView`: the system's player for a video URL. It autoplays. */
export interface PlainVideoViewProps {
  uri?: string;
  poster?: string;
}
