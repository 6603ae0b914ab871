/** Where the video player asks for the right to play a lesson. */
export interface PlayerAuthorisationModule {
  setAuthRequestUrl?(url: string): void;
  setAuthRequestHeader?(headers: Record<string, string>): void;
}

export interface LessonSource {
  /** The lesson's id. */
  id?: string;
  videoId: string;
  localPath?: string;
  title?: string;
  cover?: string;
  /** Where to begin, in milliseconds. */
  seekTo?: number;
  autoPlay?: boolean;
}

/** One audio player for the whole app; it plays on between screens and has a notification of its own. */
export interface MusicModule {
  setAutoPlay(on: boolean): void;
  notifitionOnClickJumpUrl?(url: string): void;
  setSource(source: LessonSource): void;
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

export interface MusicEvents {
  onMusicProgress: {
    currentPosition: number;
    bufferingPosition: number;
    totalPosition: number;
    isPlaying: boolean;
    sourceId?: string;
  };
  onMusicCompletion: { currentPosition: number; totalPosition: number };
  onMusicNextClick: undefined;
  onMusicStop: undefined;
  onMusicError: PlayerFailure;
  onAuthFetchError: PlayerFailure;
  onMusicClose: undefined;
}

export interface DownloadTask {
  vid: string;
  format: string;
  quality: string;
  savePath?: string;
  status?: 'Prepare' | 'Start' | 'Stop' | 'Complete' | 'Error';
}

export interface DownloadInfo extends DownloadTask {
  /** Percent. */
  progress: number;
}

/** Downloads lessons; a task is known by its vid, format and quality. */
export interface MediaDownloadModule {
  initConfigure?(): void;
  startDownloadTasks(tasks: DownloadTask[]): void;
  stopDownloadTasks(tasks: DownloadTask[]): void;
  deleteDownloadTasks(tasks: DownloadTask[]): void;
  stopAllTask(): void;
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
