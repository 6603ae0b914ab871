import { defineFeature } from '../app/feature';
import { courseRoutes } from './routes';

export const course = defineFeature({
  routes: courseRoutes,
  registry: () => import('./registry'),
  parts: [
    'FloatAudioPlayer',
    'CourseAuthorInfo',
    'CourseDirectory',
    'ItemCourseList',
    'lessonDownloadManager',
    'design/live-list',
  ],
  models: ['lessonPlay', 'myLearning', 'livePlv'],
});
