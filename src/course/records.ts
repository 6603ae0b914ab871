import type { Act, ModelOf } from '../app/store/model';
import type { ItemId } from '../base/item-types';
import type { DownloadRecord } from '../platform/database';

export type CourseType = 'audio' | 'video';

export interface PlayLesson {
  lessonId: number;
  /** The chapter number that is shown. */
  sequenceId: number;
  name: string;
  /** The manuscript, as HTML. */
  article?: string | null;
  /** Seconds. */
  duration: number;
  coverUrl?: string | null;
  /** Seconds already heard or seen. */
  lastViewAt?: number | null;
  isFree?: boolean;
  videoId: string;
  /** Missing when the lesson can't be downloaded. */
  defaultDownloadStream?: { format: string; size: number; definition: string } | null;
}

export interface Course {
  itemId: number;
  type: CourseType;
  name: string;
  docentName?: string;
  docentDisplay?: string;
  docentImage?: string;
  coverUrl?: string;
  mainImage?: string;
  advertise?: string;
  /** Bought, or free and joined. */
  isPaid: boolean;
  lastViewLessonId?: number | null;
  /** Before this time only the free lessons play. */
  playStartAt?: number | null;
}

export interface LessonPlayInfo extends Course {
  lessonPlayList?: readonly PlayLesson[] | null;
}

export interface PlayListEntry extends PlayLesson {
  playable: boolean;
  notReachTime: boolean;
  index: number;
  isLast: boolean;
}

export type PlayStatus = 'COMPLETED' | 'PLAYING' | 'DEFAULT';

/** Milliseconds, as the audio player reports them. */
export interface Positions {
  currentPosition: number;
  bufferPosition: number;
  endPosition: number;
}

export interface LessonPlayState {
  course?: Course;
  playList: readonly PlayListEntry[];
  playing?: PlayListEntry;
  /** Separate from `playing`, so that a tick re-renders only the components that show progress. */
  positions: Positions;
  status: PlayStatus;
  /** The audio lesson is loaded, and waits for its screen's mobile-data check before it starts. */
  awaitsStart: boolean;
  /** The video player's screen lock, which also stops the swipe back. */
  isScreenLock: boolean;
  /** A downloaded lesson plays without a network. */
  isOfflineMode: boolean;
  /** Undefined until loaded. */
  isCollected: boolean | undefined;
  floatAudioVisible: boolean;
  floatAudioIsFold: boolean;
}

export interface LessonPlayEffects {
  /**
   * Loads a course. Without `lessonId` it keeps the current lesson, or resumes the last played one. On a return to the
   * player (`isReturn`) nothing starts to play, and a closed player stays closed.
   */
  query: Act<{ itemId: ItemId; lessonId?: number; isReturn?: boolean }>;
  setPlaying: Act<{ lessonId: number }>;
  /** `viewAt` is in whole seconds. */
  syncPlayProgress: Act<{ viewAt: number }>;
  /** Resumes the audio lesson, or restarts it if it has ended. */
  playAudio(): Promise<void>;
  pauseAudio(): Promise<void>;
  closeAudio(): Promise<void>;
  onCompleted(): Promise<void>;
  playNext(): Promise<void>;
  /** Asks the server whether the user may play a lesson, and resolves with its address. */
  authorise: Act<{ videoId: string }, string>;
  collectCheck: Act<{ targetId: ItemId }>;
  collectToggle(): Promise<void>;
  /** Does nothing unless that course is the loaded one. */
  clear: Act<{ itemId: ItemId }>;
}

export interface LessonPlayReducers {
  putData: Partial<Pick<LessonPlayState, 'floatAudioIsFold' | 'isScreenLock'>>;
}

export interface MyLessonCourse {
  itemId: number;
  name: string;
  coverUrl?: string;
  /** 1 audio, any other number video. */
  fileType?: number | null;
  /** 0 to be bought again, -1 off sale, -2 and -3 expired, any other usable. */
  status: number;
  progressCount: number;
  totalCount: number;
}

export interface CourseFavorite {
  /** The favourite's own id, needed to remove it. */
  id: number;
  targetId: number;
  extra?: {
    name: string;
    mainImage?: string;
    price?: number | null;
    iosPrice?: number | null;
    businessType?: number;
    extra?: { courseType?: string };
  } | null;
}

/** The finished downloads of one course. */
export interface DownloadedCourse {
  itemId: number;
  itemName: string;
  type: string;
  coverUrl: string;
  lessonList: readonly DownloadRecord[];
}

export type LearningTab = 'learningRecent' | 'buyRecent' | 'collect' | 'downloaded' | 'downloading';
export type OfflineTab = 'downloaded' | 'downloading';

export interface MyLearningState {
  currentTab: LearningTab;
  /** Undefined until loaded. */
  learningRecent?: readonly MyLessonCourse[];
  buyRecent?: readonly MyLessonCourse[];
  collect?: readonly CourseFavorite[];
  /** The ids of the selected lessons; undefined outside edit mode. */
  selection: Partial<Record<OfflineTab, readonly number[]>>;
}

export interface MyLearningEffects {
  /** Shows the tab that a link names. A reload stays on the tab that is shown. */
  query: Act<{ queryType?: string; isReload?: boolean }>;
  /** Loads a tab's list, and shows the tab then. */
  showTab: Act<{ tab: LearningTab }>;
  load: Act<{ tab: LearningTab }>;
  collectBatchDelete: Act<{ ids: readonly number[] }>;
  deleteDownloadByLessonIds: Act<{ lessonIds: readonly number[] }>;
}

export interface MyLearningReducers {
  select: { tab: OfflineTab; lessonIds: readonly number[] | undefined };
}

declare module '../app/store/model' {
  interface Models {
    lessonPlay: ModelOf<LessonPlayState, LessonPlayEffects, LessonPlayReducers>;
    myLearning: ModelOf<MyLearningState, MyLearningEffects, MyLearningReducers>;
  }
}
