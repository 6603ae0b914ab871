import type { PropsOf } from '../app/registry';
import type { LessonDownloads } from '../item/course/records';

declare module '../app/registry' {
  interface Parts {
    FloatAudioPlayer: {};
    CourseAuthorInfo: PropsOf<typeof import('./item-page/CourseAuthorInfo')>;
    CourseDirectory: PropsOf<typeof import('./item-page/CourseDirectory')>;
    ItemCourseList: PropsOf<typeof import('./item-page/ItemCourseList')>;
  }
  interface Modules {
    lessonDownloadManager: LessonDownloads;
  }
}
