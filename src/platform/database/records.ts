/** 0 not downloaded, 1 downloading, 2 paused, 3 downloaded, -1 failed. */
export type BookDownloadStatus = 0 | 1 | 2 | 3 | -1;

/** One ebook of one user on this device. */
export interface BookInfo {
  /** `<userId>T<bookId>` */
  combinedKey: string;
  userId: string;
  bookId: string;
  bookName?: string;
  imageUrl?: string;
  /** The whole book, not the trial. */
  complete: boolean;
  downloadStatus: BookDownloadStatus;
  downloadUrl?: string;
  /** 0 to 1. */
  downloadProgress: number;
  fileName?: string;
  /** Empty while there is no file. */
  path?: string;
  currentChapterHref?: string;
  currentChapterProgress: number;
  readProgress: number;
  lastReadTime?: number;
  addTime?: number;
  /** The version of a trial's file. */
  updateAt?: number;
  /** The version of a whole book's file. */
  uploadAt?: number;
  addBookshelf: boolean;
}

/** The signed-in user, kept so that the books open offline. There is at most one. */
export interface UserInfo {
  id: string;
  avatarUrl?: string;
  nickName?: string;
  /** Empty when the user has none. */
  mobile: string;
  createdDate?: number;
}

/** One lesson that a user downloads for offline play. */
export interface DownloadRecord {
  /** `<userId>:<vid>` */
  id: string;
  sequenceId: number;
  /** The course, as JSON text. */
  itemInfo?: string;
  /** The lesson, as JSON text. */
  lessonInfo?: string;
  itemId: number;
  itemName: string;
  type: string;
  lessonId: number;
  lessonName: string;
  vid: string;
  duration: number;
  /** Bytes. */
  size: number;
  quality: string;
  format: string;
  savePath?: string;
  /** 0 to 100. */
  progress: number;
  /** 0 waiting, 1 downloading, 2 paused, 10 finished, -1 failed. */
  status: 0 | 1 | 2 | 10 | -1;
  createTime?: number;
}

/** Where a user has left a lesson that is on this device, in seconds. */
export interface LessonPlace {
  /** `<userId>:<lessonId>` */
  id: string;
  itemId: number;
  viewAt: number;
  /** What the server had when it was last heard of. If it has another place now, that is from another device. */
  serverViewAt: number;
  /** From another device, while the lesson played here. It holds until the lesson has come as far here. */
  isFromElsewhere?: boolean;
  heardAt?: number;
}

/** A user's activity in one course on one day, kept until it is reported. */
export interface TrackInfo {
  combineId: string;
  userId: number;
  itemId: number;
  dataType: string;
  sourceType: string;
  appType: string;
  payType: 'paid' | 'free';
  /** '0' download, '1' read count, '2' read duration. */
  eventType: '0' | '1' | '2';
  downloadNum: number;
  readNum: number;
  /** Seconds. */
  readDuration: number;
  /** `YYYY-MM-DD` */
  dayTime: string;
  createTime?: number;
}
