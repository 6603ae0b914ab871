// Playback steps shared by the model's effects and the audio player's listeners.
import { alreadyReported, wordsOf } from '../../app/hub';
import type { Dispatch, EffectContext } from '../../app/store/model';
import { Toast } from '../../kit';
import { musicManager } from '../../platform/music';
import { isNetworkConnected } from '../../platform/network';
import { isCellular } from '../common/cellular';
import { lessonDownloadManager } from '../downloads/manager';
import type { Course, LessonPlayState, PlayLesson, PlayListEntry } from '../records';
import { resumePositionOf, sourceOf, startPositionOf } from './play-list';
import { keepPlace, sendPlace } from './places';
import { tracker } from './tracker';

export type Context = EffectContext<LessonPlayState>;

export const noLesson = {
  playing: undefined,
  positions: { currentPosition: 0, bufferPosition: 0, endPosition: 0 },
  status: 'DEFAULT',
  awaitsStart: false,
  floatAudioVisible: false,
  furtherPlace: 0,
} satisfies Partial<LessonPlayState>;

export const noCourse: LessonPlayState = {
  ...noLesson,
  course: undefined,
  playList: [],
  isOfflineMode: false,
  isCollected: undefined,
  isScreenLock: false,
  floatAudioIsFold: true,
  places: {},
};

export function reset(context: Context) {
  context.put(withPlace(context.state()));
  sendPlaces(context);
  context.put({ ...noCourse, places: context.state().places });
  musicManager.releaseMusicSource();
}

const countedFor = ({ itemId, isPaid }: Course) =>
  ({ userId: lessonDownloadManager.userId(), itemId, payType: isPaid ? 'paid' : 'free' }) as const;

/** Loads the current audio lesson into the player, at the model's position. */
export function loadAudio({ state, put }: Context, autoPlay: boolean) {
  const { course, playing, positions } = state();
  if (course?.type !== 'audio' || !playing) return;
  musicManager.setSource({ ...sourceOf(course, playing, resumePositionOf(positions)), autoPlay });
  put({ status: autoPlay ? 'PLAYING' : 'DEFAULT', awaitsStart: !autoPlay, floatAudioVisible: true });
}

/** Switches between stream and file when the loaded audio lesson's download finishes or is deleted. */
export function refreshAudioSource({ state, put }: Context) {
  const { course, playing, positions, status } = state();
  const loaded = musicManager.loadedSource();
  if (!course || !playing || !loaded) return;
  const source = sourceOf(course, playing, resumePositionOf(positions));
  if (source.localPath === loaded.localPath) return;
  // Reloading a completed lesson would lose its end position. The next play loads it.
  if (status === 'COMPLETED') return musicManager.releaseMusicSource();
  // Don't auto-play a stream on mobile data: the user hasn't agreed to that.
  const autoPlay = status === 'PLAYING' && (!!source.localPath || !isCellular());
  musicManager.setSource({ ...source, autoPlay });
  if (!autoPlay) put({ status: 'DEFAULT' });
}

/** The video screen loads a video lesson itself. */
export function setPlaying(context: Context, lesson: PlayListEntry | undefined, autoPlayForAudio = true) {
  const { course, playing } = context.state();
  if (!course || !lesson || lesson.lessonId === playing?.lessonId) return;
  if (!lesson.playable) return Toast.info('该章节需购买或加入学习后才能播放');
  tracker.trackReadTimes(countedFor(course));
  const positions = {
    currentPosition: startPositionOf(lesson),
    bufferPosition: 0,
    endPosition: lesson.duration * 1000,
  };
  context.put({
    ...withPlace(context.state()),
    playing: lesson,
    positions,
    status: 'DEFAULT',
    furtherPlace: 0,
  });
  sendPlaces(context);
  loadAudio(context, autoPlayForAudio);
}

export function playNext(context: Context) {
  const { playing, playList } = context.state();
  const next = playing && playList[playing.index + 1];
  if (!next) return;
  // The user has agreed to a stream over mobile data only if this lesson is one. Otherwise, the player's screen asks.
  const isOnDevice = ({ videoId }: PlayLesson) => !!lessonDownloadManager.getSavePath(videoId);
  setPlaying(context, next, !isCellular() || isOnDevice(next) || !isOnDevice(playing));
}

/** The play list and the places, updated for the current lesson. During playback only `positions` is up to date. */
export function withPlace({ playList, playing, positions, places, furtherPlace }: LessonPlayState) {
  const { currentPosition } = positions;
  // A finished lesson that was selected but not played again stays finished.
  if (!playing || currentPosition === startPositionOf(playing)) return { playList, places };
  const { lessonId } = playing;
  const lastViewAt = Math.floor(currentPosition / 1000);
  if (lastViewAt < furtherPlace) return { playList, places };
  return {
    playList: playList.map((entry) => (entry.lessonId === lessonId ? { ...entry, lastViewAt } : entry)),
    places: { ...places, [lessonId]: lastViewAt },
  };
}

/** Hands the places of the course's lessons over to the server, which keeps those of courses that the user owns. */
export function sendPlaces({ state, put }: Context) {
  const { course, playList, places, isOfflineMode } = state();
  if (!course?.isPaid) return;
  for (const { lessonId } of playList) {
    const viewAt = places[lessonId];
    if (viewAt === undefined) continue;
    keepPlace(lessonId, viewAt);
    if (isOfflineMode || !isNetworkConnected()) continue;
    void sendPlace(lessonId, viewAt).then((isKept) => {
      const { [lessonId]: latest, ...others } = state().places;
      if (isKept && latest === viewAt) put({ places: others });
    });
  }
}

/** The server keeps the progress only of courses that the user owns. */
function postProgress({ state, put }: Context, viewAt: number) {
  const { course, playing, isOfflineMode, furtherPlace } = state();
  if (!course?.isPaid || !playing || viewAt < furtherPlace) return;
  // From here on, going back is meant.
  if (furtherPlace) put({ furtherPlace: 0 });
  keepPlace(playing.lessonId, viewAt);
  // A lesson that was opened without the server may have been heard further on another device.
  if (!isOfflineMode) void sendPlace(playing.lessonId, viewAt);
}

/** `seconds`: the playing time since the last report. */
export function reportProgress(context: Context, viewAt: number, seconds: number) {
  const { course } = context.state();
  if (!course) return;
  tracker.trackReadDuration(countedFor(course), seconds);
  postProgress(context, viewAt);
}

export function complete(context: Context) {
  const { state, put } = context;
  const duration = state().playing?.duration ?? 0;
  const end = duration * 1000;
  put({
    status: 'COMPLETED',
    positions: { currentPosition: end, bufferPosition: end, endPosition: end },
  });
  postProgress(context, duration);
}

/**
 * The phones' players ask the server for the permission to play, and can't open the login. So the app asks once more: its
 * error handler gives the reason, or opens the login.
 */
export const tellRefusal = (dispatch: Dispatch, videoId: string, message?: string) =>
  void dispatch({ type: 'lessonPlay/authorise', payload: { videoId } }).then(
    () => Toast.info(wordsOf({ error: message }) ?? '请求播放凭证错误'),
    alreadyReported,
  );
