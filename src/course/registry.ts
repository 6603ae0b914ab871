/*
 * Maps the course feature's screens and shared parts to lazy imports, and decides what each
 * navigation to a course screen loads. The loaders turn a navigation into a store dispatch: both
 * lesson players go through `loadLesson`, which sends `lessonPlay/query`, and the audio player
 * first checks whether it needs a query at all. They read the current `lessonPlay` state, so that
 * going back to a player doesn't undo a change of lesson made meanwhile.
 */
import type { LoadContext, Loads } from '../app/feature';
import { isWeb, named, dispatchStep, closeScreen } from '../app/hub';
import { isBackward } from '../app/navigation/types';
import { livePlvModel } from './live/model';
import { myLearningModel } from './my-learning/model';
import { lessonPlayModel } from './player/model';
import { isSameId } from './player/play-list';

export const screens = {
  KnowledgePayment: () => import('./channel/KnowledgePaymentScreen'),
  LessonAudioPlay: () => import('./audio/LessonAudioPlayScreen'),
  // The platform is tested inside the import function, so only the chosen screen's module is
  // requested.
  LessonVideoPlay: () =>
    isWeb ? import('./video/VideoInAppScreen') : import('./video/LessonVideoPlayScreen'),
  LessonCatalog: () => import('./catalogue/LessonCatalogScreen'),
  VideoCatalog: () => import('./catalogue/VideoCatalogScreen'),
  LessonPresentation: () => import('./catalogue/LessonPresentationScreen'),
  LessonDownloader: () => import('./downloads/LessonDownloaderScreen'),
  MyLearning: () => import('./my-learning/MyLearningScreen'),
  LiveDetail: () => import('./live/LiveDetailScreen'),
  LiveReport: () => import('./live/LiveReportScreen'),
};

export const parts = {
  FloatAudioPlayer: () => import('./audio/FloatAudioPlayer'),
  CourseAuthorInfo: () => import('./item-page/CourseAuthorInfo'),
  CourseDirectory: () => import('./item-page/CourseDirectory'),
  ItemCourseList: () => import('./item-page/ItemCourseList'),
  lessonDownloadManager: () => named(import('./downloads/manager'), 'lessonDownloadManager'),
  'design/live-list': () => import('./live/LiveList'),
};

type LessonContext = LoadContext<'LessonAudioPlay'>;

function loadLesson({ dispatch, state, navigation, params: { itemId, lessonId } }: LessonContext) {
  // There is nothing to query without a course id, and a mere change of parameters on an open
  // screen must not load the lesson again.
  if (!itemId || navigation.type === 'Navigation/SET_PARAMS') return undefined;
  const isReturn = isBackward(navigation);
  // On Back, the URL's lesson may be stale: playback may have moved on while the screen was covered.
  const keepsLesson = isReturn && isSameId(state.lessonPlay?.course?.itemId, itemId);
  // Going back to course 7 with lesson 3 in the URL, while course 7 is loaded, gives `undefined`,
  // and the query keeps the current lesson. Opened anew, the same URL gives 3. A missing
  // `lessonId` becomes NaN, which the `||` turns into `undefined` as well.
  const payload = { itemId, lessonId: (!keepsLesson && Number(lessonId)) || undefined, isReturn };
  return dispatch({ type: 'lessonPlay/query', payload });
}

function loadAudioLesson(context: LessonContext) {
  const { state, navigation, params, prevScreen, currentScreen } = context;
  const { course, playing } = state.lessonPlay ?? {};
  // An audio lesson that is still in the store needs no query on Back. With a video course there,
  // or nothing, the audio course has to be loaded again.
  if (isBackward(navigation)) return (course?.type === 'audio' && playing) || loadLesson(context);
  // The notification was tapped while the player screen was already open: close the duplicate.
  if (!params.itemId && prevScreen.routeName === 'LessonAudioPlay' && prevScreen.key !== currentScreen.key)
    return dispatchStep(closeScreen(currentScreen.key));
  return loadLesson(context);
}

export const loads: Loads = {
  LessonAudioPlay: loadAudioLesson,
  LessonVideoPlay: (context) => isWeb || loadLesson(context),
  MyLearning: ({ dispatch, params, navigation }) =>
    dispatch({
      type: 'myLearning/query',
      payload: { ...params, isReload: isBackward(navigation) || navigation.type === 'RELOAD' },
    }),
  LiveDetail: ({ dispatch, params, currentScreen }) =>
    dispatch({
      type: 'livePlv/getLiveDetail',
      payload: { pageKey: currentScreen.key, id: params.channelId },
    }),
};

export const models = [livePlvModel];
export const sensitiveModels = [lessonPlayModel, myLearningModel];
