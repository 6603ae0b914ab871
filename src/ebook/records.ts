import type { ItemId } from '../base/item-types';

/** Where the files of an ebook are. */
export interface DownloadInfo {
  bookLocation?: string | null;
  /** The trial. */
  freeLocation?: string | null;
  /** Bytes. */
  fileSize?: number | null;
  /** The version of the trial. */
  updateAt?: number | null;
  /** The version of the whole book. */
  uploadAt?: number | null;
}

/** What a user did with an ebook or a course on one day, for the statistics. */
export interface BehaviorReport {
  appType: string;
  dataType: string;
  /** `YYYY-MM-DD` */
  dayTime: string;
  /** Download, read count, read duration. */
  eventType: '0' | '1' | '2';
  sourceType: string;
  payType: 'paid' | 'free';
  itemId: ItemId;
  userId: ItemId;
  shopId?: number;
  downloadNum?: number;
  readNum?: number;
  /** Minutes. */
  readDuration?: number;
}
