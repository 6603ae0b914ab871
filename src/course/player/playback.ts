// Playback steps shared by the model's effects and the audio player's listeners.
import { alreadyReported, wordsOf } from '../../app/hub';
import type { Dispatch, EffectContext } from '../../app/store/model';
import { Toast } from '../../kit';
import { musicManager } from '../../platform/music';
import { isCellular, isNetworkConnected } from '../../platform/network';
import { lessonDownloadManager } from '../downloads/manager';
import type { Course, LessonPlayState, PlayLesson, PlayListEntry } from '../records';
import { resumePositionOf, sourceOf, startPositionOf, withPlace } from './play-list';
import { notePlace, placeOf, sendPlace, startFromPlace } from './places';
import { tracker } from './tracker';

export type Context = EffectContext<LessonPlayState>;

export const noLesson = {
  playing: undefined,
  positions: { currentPosition: 0, bufferPosition: 0, endPosition: 0 },
  status: 'DEFAULT',
  awaitsStart: false,
  floatAudioVisible: false,
} satisfies Partial<LessonPlayState>;

export const noCourse: LessonPlayState = {
  ...noLesson,
  course: undefined,
  playList: [],
  isOfflineMode: false,
  isCollected: undefined,
  isScreenLock: false,
  floatAudioIsFold: true,
};

export function reset(context: Context) {
  leaveLesson(context);
  context.put(noCourse);
  musicManager.releaseMusicSource();
}

const countedFor = ({ itemId, isPaid }: Course) =>
  ({ userId: lessonDownloadManager.userId(), itemId, payType: isPaid ? 'paid' : 'free' }) as const;

/** Loads the current audio lesson into the player, at the model's position. */
export function loadAudio({ state, put }: Context, autoPlay: boolean) {
  const { course, playing, positions } = state();
  if (course?.type !== 'audio' || !playing) return;
  const currentPosition = resumePositionOf(positions);
  musicManager.setSource({ ...sourceOf(course, playing, currentPosition), autoPlay });
  put({
    positions: { ...positions, currentPosition },
    status: autoPlay ? 'PLAYING' : 'DEFAULT',
    awaitsStart: !autoPlay,
    floatAudioVisible: true,
  });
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
  leaveLesson(context);
  startFromPlace(lesson.lessonId);
  const positions = {
    currentPosition: startPositionOf(lesson),
    bufferPosition: 0,
    endPosition: lesson.duration * 1000,
  };
  context.put({ playing: lesson, positions, status: 'DEFAULT' });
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

/** Notes how far the current lesson has been heard, or where the shopper has moved it. */
export function noteProgress({ state }: Context, viewAt: number) {
  const { course, playing } = state();
  if (course && playing) notePlace(course.itemId, playing, viewAt);
}

/** Tells the server the current lesson's place. It keeps those of courses that the user owns. */
export function reportProgress({ state }: Context) {
  const { course, playing, isOfflineMode } = state();
  // A lesson that was opened without the server may have been heard further on another device.
  if (playing && course?.isPaid && !isOfflineMode && isNetworkConnected()) void sendPlace(playing.lessonId);
}

export function countSeconds({ state }: Context, seconds: number) {
  const { course } = state();
  if (course) tracker.trackReadDuration(countedFor(course), seconds);
}

/** Before another lesson begins, or none. */
export function leaveLesson(context: Context) {
  const { status, playList } = context.state();
  if (status === 'PLAYING') reportProgress(context);
  context.put({ playList: playList.map(withPlace) });
}

/** A paused audio lesson goes on where another device has left it. One that plays doesn't jump. */
export function followPlace({ state, put }: Context) {
  const { course, playing, status, positions } = state();
  if (!playing || course?.type !== 'audio' || status === 'PLAYING') return;
  if (!placeOf(playing.lessonId)?.isFromElsewhere) return;
  startFromPlace(playing.lessonId);
  const currentPosition = startPositionOf(playing);
  put({ positions: { ...positions, currentPosition }, status: 'DEFAULT' });
  if (!musicManager.isPlayerSourceEmpty()) musicManager.seekToPosition(currentPosition);
}

export function complete(context: Context) {
  const { state, put } = context;
  const duration = state().playing?.duration ?? 0;
  const end = duration * 1000;
  put({
    status: 'COMPLETED',
    positions: { currentPosition: end, bufferPosition: end, endPosition: end },
  });
  noteProgress(context, duration);
  reportProgress(context);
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
