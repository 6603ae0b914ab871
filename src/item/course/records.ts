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
/** A lesson with its state for this user and device. */
export interface Lesson extends LessonRecord {
  /** The share that has been heard or seen, 0 to 1. */
  watchProcess?: number;
  /** The lesson that was studied last. */
  isLastView?: boolean;
  /** The course is bought, or free and joined. */
  isPaid: boolean;
  /** Paid, and downloaded to this device. */
  isDownload: boolean;
}

export interface CourseState {
  /** The number of lessons, and the first one. Undefined until loaded. */
  lessonTemp?: { total: number; data?: Lesson };
  lessonList: PagedList<Lesson>;
  /** Paid lessons are locked before this time. Undefined for a guest. */
  playStartAt?: number;
}

/** Registered as `lessonDownloadManager` by the course feature. */
export interface LessonDownloads {
  isFinished(lesson: { lessonId: number }): boolean | Promise<boolean>;
}

export interface LessonEffects {
  getFirstLesson: Act<{ itemId: ItemId; isPaid: boolean }>;
  getAllLessons: Act<PageRequest<{ itemId: ItemId; isPaid?: boolean }>>;
  freeLessonCreate: Act<{ itemId: ItemId }, boolean>;
}
