import { defineModel, ignoreFailure, isWeb, mayHaveArrived, type ApiError } from '../../app/hub';
import { isSignedOut } from '../../app/http/answer';
import { getCurrentScreen } from '../../app/navigation/state';
import { session } from '../../app/session';
import type { ShopState } from '../../app/store/hooks';
import type { ItemId } from '../../base/item-types';
import { onAppActivity } from '../../platform/app-state';
import { musicManager } from '../../platform/music';
import { isNetworkConnected, watchNetwork } from '../../platform/network';
import { installSitePlayer } from '../../platform/site-player';
import { lessonDownloadManager } from '../downloads/manager';
import type { LessonPlayInfo } from '../records';
import * as services from '../services';
import { listenToAudioPlayer } from './audio-events';
import { downloadedPlayInfo, isSameId, playListOf, splitPlayInfo } from './play-list';
import {
  complete,
  countSeconds,
  followPlace,
  leaveLesson,
  loadAudio,
  noCourse,
  noLesson,
  noteProgress,
  playNext,
  refreshAudioSource,
  reportProgress,
  reset,
  setPlaying,
  type Context,
} from './playback';
import {
  countTaken,
  dropSentPlaces,
  forgetPlaces,
  isHeardOffline,
  lastLessonOf,
  settlePlaces,
  unsentCourses,
} from './places';
import { tracker } from './tracker';

/** The video player reports its progress at this interval. */
const SECONDS_PER_VIDEO_REPORT = 10;

/**
 * After this time without an answer, a downloaded lesson plays: the line may be connected, but dead. It is longer where
 * only the server knows which lesson was heard last.
 */
const DEAD_LINE_MS = { known: 2000, unknown: 8000 };

/**
 * Stores a course's play record and selects a lesson, unless the current lesson should keep playing. `takenBefore`: see
 * `settlePlaces`. Without it, the record is a downloaded lesson's.
 */
function openCourse(
  context: Context,
  info: LessonPlayInfo,
  { lessonId, isReturn }: { lessonId?: number; isReturn?: boolean },
  takenBefore?: number,
) {
  const { course, lessons } = splitPlayInfo(info);
  const isOfflineMode = takenBefore === undefined;
  const isLoaded = isSameId(context.state().course?.itemId, course.itemId);
  if (!isLoaded) reset(context);
  if (!isOfflineMode) settlePlaces(info, takenBefore);
  const playList = playListOf(course, lessons);
  const entryOf = (id: number | null | undefined) => playList.find((entry) => isSameId(id, entry.lessonId));
  const held = entryOf(context.state().playing?.lessonId);
  context.put({ course, playList, isOfflineMode, ...(held ? { playing: held } : noLesson) });
  followPlace(context);
  if (!isOfflineMode)
    void context.dispatch({ type: 'lessonPlay/collectCheck', payload: { targetId: course.itemId } });
  if (!held) musicManager.releaseMusicSource();
  if (isReturn && isLoaded) return;

  const wanted = entryOf(lessonId ?? held?.lessonId ?? lastLessonOf(course)) ?? playList[0];
  if (wanted !== held) setPlaying(context, wanted, false);
  else if (musicManager.isPlayerSourceEmpty()) loadAudio(context, false);
  if (isReturn) context.put({ awaitsStart: false });
}

const playerRoutes = new Set(['LessonAudioPlay', 'LessonVideoPlay']);

/** Whether the course's player is still open. A late response must not replace what plays by then. */
const isPlayerOpen = ({ shop }: Context, itemId: ItemId) =>
  (shop() as ShopState).router.routes.some(
    ({ routeName, params }) => playerRoutes.has(routeName) && isSameId(params?.['itemId'] as ItemId, itemId),
  );

let lastRejoin = 0;

/** Hands over the places that the server has missed, and completes a course that was opened without it. */
async function rejoinServer(context: Context) {
  const own = (lastRejoin += 1);
  await lessonDownloadManager.ready();
  const userId = lessonDownloadManager.userId();
  const isOpen = (itemId: number) => context.state().course?.itemId === itemId;
  /** A course that plays with the server reports its places itself. */
  function reportsItself(itemId: number) {
    const { isOfflineMode, status } = context.state();
    return isOpen(itemId) && !isOfflineMode && status === 'PLAYING';
  }
  dropSentPlaces();
  const itemIds = new Set(unsentCourses());
  const { course, isOfflineMode } = context.state();
  if (course && isOfflineMode) itemIds.add(course.itemId);
  for (const itemId of itemIds) {
    if (!isNetworkConnected() || reportsItself(itemId)) continue;
    const takenBefore = countTaken();
    const info = await services.getLessonPlayInfo(itemId).catch(ignoreFailure);
    if (own !== lastRejoin || userId !== lessonDownloadManager.userId()) return;
    if (!info || reportsItself(itemId)) continue;
    if (info.isPaid && isOpen(itemId)) openCourse(context, info, { isReturn: true }, takenBefore);
    else settlePlaces(info, takenBefore);
  }
}

/** The one course whose lessons are playing. */
export const lessonPlayModel = defineModel<'lessonPlay'>({
  namespace: 'lessonPlay',
  state: noCourse,
  reducers: { putData: (state, fields) => ({ ...state, ...fields }) },
  runs: {
    query: { only: 'newest' },
    collectCheck: { only: 'newest' },
    collectToggle: { only: 'first', key: () => undefined },
  },
  effects: {
    async query({ payload }, context) {
      const { itemId, lessonId, isReturn } = payload;
      const isInPlay = () => {
        const { course, playing } = context.state();
        if (!isSameId(course?.itemId, itemId)) return false;
        return !!isReturn || (!!playing && (!lessonId || lessonId === playing.lessonId));
      };
      const isWanted = () => context.isCurrent() && isPlayerOpen(context, itemId);
      function openDownloaded() {
        const downloaded = downloadedPlayInfo(itemId, lessonId);
        if (downloaded) openCourse(context, downloaded, payload);
        return !!downloaded;
      }
      await lessonDownloadManager.ready();
      if (!isNetworkConnected()) {
        if (!isWanted() || isInPlay()) return;
        if (openDownloaded()) return;
      }
      const isKnown = !!lessonId || isHeardOffline(Number(itemId));
      const timer = setTimeout(
        () => isWanted() && !isInPlay() && openDownloaded(),
        isKnown ? DEAD_LINE_MS.known : DEAD_LINE_MS.unknown,
      );
      const takenBefore = countTaken();
      let info: LessonPlayInfo | null;
      try {
        info = await services.getLessonPlayInfo(itemId);
      } catch (failure) {
        const isAnswered = !!(failure as ApiError).response;
        // A failed reload of the lesson that is already playing must not stop it.
        if (isWanted() && !isInPlay() && (isAnswered || !openDownloaded())) reset(context);
        if (!isAnswered && isInPlay() && context.state().isOfflineMode) return;
        throw failure;
      } finally {
        clearTimeout(timer);
      }
      if (!isWanted()) return;
      if (!info?.itemId) return reset(context);
      openCourse(context, info, payload, takenBefore);
    },
    async setPlaying({ payload: { lessonId } }, context) {
      setPlaying(
        context,
        context.state().playList.find((entry) => entry.lessonId === lessonId),
      );
    },
    playNext: async (_, context) => playNext(context),
    onCompleted: async (_, context) => complete(context),
    async syncPlayProgress({ payload: { viewAt } }, context) {
      context.put({ positions: { ...context.state().positions, currentPosition: viewAt * 1000 } });
      countSeconds(context, SECONDS_PER_VIDEO_REPORT);
      noteProgress(context, viewAt);
      reportProgress(context);
    },

    async playAudio(_, context) {
      if (musicManager.isPlayerSourceEmpty()) return loadAudio(context, true);
      const { status, positions } = context.state();
      if (status === 'COMPLETED') {
        musicManager.replay();
        // It stays finished until something has been heard again.
        context.put({ positions: { ...positions, currentPosition: 0 } });
      } else musicManager.startPlay();
      context.put({ status: 'PLAYING', awaitsStart: false });
    },
    async pauseAudio(_, { put, state }) {
      musicManager.pause();
      put({ awaitsStart: false, ...(state().status === 'PLAYING' && { status: 'DEFAULT' }) });
    },
    async closeAudio(_, context) {
      musicManager.releaseMusicSource();
      leaveLesson(context);
      context.put(noLesson);
    },
    async clear({ payload }, context) {
      const { course } = context.state();
      if (course?.type === 'video' && isSameId(course.itemId, payload.itemId)) reset(context);
    },

    async authorise({ payload: { videoId } }, { shop }) {
      const { playUrl } = await services.getPlayAuth(videoId).catch((failure: unknown) => {
        // The next lesson begins by itself, wherever the shopper is by then: no login opens over a checkout.
        const isInFront = playerRoutes.has(getCurrentScreen((shop() as ShopState).router).routeName);
        if (isSignedOut(failure) && !isInFront) (failure as ApiError).notice = '请登录';
        throw failure;
      });
      return playUrl;
    },

    async collectCheck({ payload: { targetId } }, { state, put }) {
      const before = state().isCollected;
      const isCollected = await services.collectCheck(targetId);
      // If the shopper has changed it meanwhile, that is newer than this response.
      if (isSameId(state().course?.itemId, targetId) && state().isCollected === before) put({ isCollected });
    },
    async collectToggle(_, { state, put, dispatch }) {
      const { course, isCollected: before } = state();
      if (!course) return;
      const { itemId } = course;
      const isCollected = await services.setCollected(itemId, !before).catch((failure: unknown) => {
        if (mayHaveArrived(failure))
          void dispatch({ type: 'lessonPlay/collectCheck', payload: { targetId: itemId } });
        throw failure;
      });
      if (state().course?.itemId === itemId) put({ isCollected });
    },
  },
  on: {
    'user/baseUser'({ payload }, context) {
      lessonDownloadManager.handleUserChange(payload.baseUser.id);
      void rejoinServer(context);
    },
    'user/setDataAfterLogin': ({ payload }) => lessonDownloadManager.handleUserChange(payload.baseUser.id),
    'user/resetDataAfterLogout'(_, context) {
      context.put(noCourse);
      forgetPlaces();
      musicManager.releaseMusicSource();
      lessonDownloadManager.handleUserChange(undefined);
    },
  },
  start(context) {
    listenToAudioPlayer(context);
    watchNetwork(() => void rejoinServer(context));
    if (isWeb)
      return installSitePlayer((videoId) =>
        context.dispatch({ type: 'lessonPlay/authorise', payload: { videoId } }),
      );
    // Offline, the login can't be checked, so the device's last user is assumed.
    lessonDownloadManager.handleUserChange(
      context.shop().user.baseUser.id ?? session.last().then((user) => user?.id),
    );
    lessonDownloadManager.subscribe(() => refreshAudioSource(context));
    onAppActivity((activity) => {
      if (activity !== 'active') return;
      void lessonDownloadManager.forgetLostFiles();
      void rejoinServer(context);
    });
    void rejoinServer(context);
    tracker.start();
  },
});
