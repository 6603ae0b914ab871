import type { Act } from '../../app/store/model';
import type { PageRequest, PagedList } from '../../kit';
import type { ItemId } from '../../base/item-types';

export interface LessonRecord {
  id: number;
  itemId: number;
  name: string;
  /** Seconds. */
  duration: number;
  /** 1 audio, 2 video. */
  fileType: number;
  isFree?: boolean;
  [field: string]: unknown;
}
/** With what this user and this device may do with it. */
export interface Lesson extends LessonRecord {
  /** The share that has been heard or seen, 0 to 1. */
  watchProcess?: number;
  /** The lesson that was studied last. */
  isLastView?: boolean;
  /** The course is bought, or free and joined. */
  isPaid: boolean;
  /** Paid, and on this device. */
  isDownload: boolean;
}

export interface CourseState {
  /** The number of lessons, and the first one. */
  lessonTemp: { total: number; data?: Lesson };
  lessonList: PagedList<Lesson>;
  /** Before it the paid lessons are closed; nothing for a guest. */
  playStartAt?: number;
}

/** Registered as `lessonDownloadManager` by whoever keeps lessons on the device. */
export interface LessonDownloads {
  isFinished(lesson: { lessonId: number }): boolean | Promise<boolean>;
}

export interface LessonEffects {
  getFirstLesson: Act<{ itemId: ItemId; isPaid: boolean }>;
  getAllLessons: Act<PageRequest<{ itemId: ItemId; isPaid?: boolean }>>;
  freeLessonCreate: Act<{ itemId: ItemId }, boolean>;
}
