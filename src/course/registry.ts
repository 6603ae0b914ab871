import type { LoadContext, Loads } from '../app/feature';
import { isWeb, named } from '../app/hub';
import { livePlvModel } from './live/model';
import { myLearningModel } from './my-learning/model';
import { lessonPlayModel } from './player/model';

export const screens = {
  KnowledgePayment: () => import('./channel/KnowledgePayment'),
  LessonAudioPlay: () => import('./audio/LessonAudioPlay'),
  LessonVideoPlay: () => (isWeb ? import('./video/VideoInApp') : import('./video/LessonVideoPlay')),
  LessonCatalog: () => import('./catalogue/LessonCatalog'),
  VideoCatalog: () => import('./catalogue/VideoCatalog'),
  LessonPresentation: () => import('./catalogue/LessonPresentation'),
  LessonDownloader: () => import('./downloads/LessonDownloader'),
  MyLearning: () => import('./my-learning/MyLearning'),
  LiveDetail: () => import('./live/LiveDetail'),
  LiveReport: () => import('./live/LiveReport'),
};

export const parts = {
  FloatAudioPlayer: () => import('./audio/FloatAudioPlayer'),
  CourseAuthorInfo: () => import('./item-page/CourseAuthorInfo'),
  CourseDirectory: () => import('./item-page/CourseDirectory'),
  ItemCourseList: () => import('./item-page/ItemCourseList'),
  lessonDownloadManager: () => named(import('./downloads/manager'), 'lessonDownloadManager'),
  'design/live-list': () => import('./live/LiveList'),
};

const loadLesson = ({
  dispatch,
  params: { itemId, lessonId },
}: Pick<LoadContext<'LessonAudioPlay'>, 'dispatch' | 'params'>) =>
  itemId &&
  dispatch({ type: 'lessonPlay/query', payload: { itemId, lessonId: Number(lessonId) || undefined } });

export const loads: Loads = {
  LessonAudioPlay: loadLesson,
  LessonVideoPlay: (context) => isWeb || loadLesson(context),
  MyLearning: ({ dispatch, params }) => dispatch({ type: 'myLearning/query', payload: params }),
  LiveDetail: ({ dispatch, params, currentScreen }) =>
    dispatch({
      type: 'livePlv/getLiveDetail',
      payload: { pageKey: currentScreen.key, id: params.channelId },
    }),
};

export const models = [livePlvModel];
export const sensitiveModels = [lessonPlayModel, myLearningModel];
