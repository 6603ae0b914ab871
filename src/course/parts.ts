import type { CourseState, Lesson, LessonDownloads } from '../item/course/records';
import type { FullItem } from '../item/records';

declare module '../app/registry' {
  interface Parts {
    FloatAudioPlayer: {};
    CourseAuthorInfo: { docent: string; imageUrl: string; detail: string };
    CourseDirectory: Partial<CourseState> & {
      fullItem: FullItem['fullItemDTO'];
      onCourseListItemPress(lesson: Lesson): void;
    };
    ItemCourseList: { onCourseListItemPress(lesson: Lesson): void };
  }
  interface Modules {
    lessonDownloadManager: LessonDownloads;
  }
}
