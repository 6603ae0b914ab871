/*
 * Turns a video element into the lesson player that the app expects. Setting a source asks the
 * library for an address and moves `state` from loading to ready or failed, and the playback
 * methods act on that state. Element events are passed to the latest listeners of the two views.
 */
import { ALIYUN_ErrorCode } from '../../src/course/video/error-codes';
import { toMs } from '../../src/platform/browser/audio-player';
import type { LessonSource, VideoTipViewProps, VideoViewProps } from '../../src/platform/contracts';
import { AUTH_REFUSED, type Library, type PlayerError } from './library';

const { ALIVC_ERR_INVALID_INPUTFILE, ALIVC_ERR_READ_DATA_FAILED } = ALIYUN_ErrorCode;
/** A larger jump of the position is a seek, and doesn't count as time played. */
const LONGEST_STEP_MS = 3000;

/** The latest props of the video view and the tip view, which contain the event listeners. */
export interface Listeners {
  view?: VideoViewProps;
  tips?: VideoTipViewProps;
}

/** Plays lessons in a video element, and sends its events to the views' listeners. */
export function createVideoPlayer(video: HTMLVideoElement, library: Library, listeners: Listeners) {
  let source: LessonSource | undefined;
  let state: 'loading' | 'ready' | 'failed' = 'loading';
  // Remembers a wish to play that comes while loading; `load` fulfils it once the source is ready.
  let shouldPlay = false;
  // Kept apart from the element, which loses its position when the source is removed. A retry
  // resumes from here.
  let positionMs = 0;
  let playedMs = 0;

  const on = (event: string, listener: () => void) => video.addEventListener(event, listener);
  const buffering = (isBufferLoading: boolean) =>
    listeners.tips?.onBufferTip?.({ nativeEvent: { isBufferLoading } });
  const preparing = (isOnPrepare: boolean) =>
    listeners.tips?.onPrepareTip?.({ nativeEvent: { isOnPrepare } });

  function fail(errorCode: number, errorMsg: string) {
    state = 'failed';
    buffering(false);
    // A refused authorisation goes to the video view, and other failures go to the tip view.
    if (errorCode === AUTH_REFUSED)
      listeners.view?.onAuthFetchError?.({ nativeEvent: { errorCode, errorMsg } });
    else listeners.tips?.onErrorTip?.({ nativeEvent: { isOnError: true, errorCode, errorMsg } });
  }

  on('loadeddata', () => {
    preparing(false);
    listeners.view?.onFirstFrame?.({ nativeEvent: {} });
  });
  on('waiting', () => buffering(true));
  on('canplay', () => buffering(false));
  on('playing', () => listeners.tips?.onHideAllTips?.({ nativeEvent: {} }));
  on('ended', () => listeners.view?.onCompletion?.({ nativeEvent: {} }));
  on('error', () => {
    const isUnreadable = video.error?.code === MediaError.MEDIA_ERR_SRC_NOT_SUPPORTED;
    fail(isUnreadable ? ALIVC_ERR_INVALID_INPUTFILE : ALIVC_ERR_READ_DATA_FAILED, '视频加载失败');
  });
  on('timeupdate', () => {
    // Events during a load or after a failure must not overwrite the position to resume from.
    if (state !== 'ready') return;
    const stepMs = toMs(video.currentTime) - positionMs;
    positionMs += stepMs;
    // With an interval of 1000, four steps of 250 ms cause one report. A seek from 10,000 to
    // 60,000 moves the position but adds nothing to the time played.
    if (stepMs > 0 && stepMs < LONGEST_STEP_MS) playedMs += stepMs;
    if (video.ended || playedMs < (listeners.view?.msOfProgressInterval ?? 1000)) return;
    playedMs = 0;
    const nativeEvent = { currentPosition: positionMs, totalPosition: toMs(video.duration) };
    listeners.view?.onPlayProgress?.({ nativeEvent });
  });

  function release() {
    source = undefined;
    // Downloaded files are played from object URLs, which hold the file in memory until revoked.
    if (video.src.startsWith('blob:')) URL.revokeObjectURL(video.src);
    video.removeAttribute('src');
    // Removing the attribute isn't enough; `load` makes the element drop its media.
    video.load();
  }

  async function load(next: LessonSource) {
    release();
    source = next;
    state = 'loading';
    positionMs = next.seekTo ?? 0;
    playedMs = 0;
    preparing(true);
    try {
      const address = await library.addressOf(next);
      // Another source or a release came while waiting, so this address is no longer wanted.
      if (source !== next) return;
      video.src = address;
      video.currentTime = positionMs / 1000;
      state = 'ready';
      if (shouldPlay) startPlay();
    } catch (failure) {
      if (source === next) fail((failure as PlayerError).code, (failure as PlayerError).message);
    }
  }

  function startPlay() {
    shouldPlay = true;
    // The spread makes a new object, so this load is told apart from the failed one. After a
    // failure at 42,000 ms it starts at 42 seconds.
    if (state === 'failed' && source) void load({ ...source, seekTo: positionMs });
    // Before the first tap, browsers block playback; the view then shows its play button.
    else if (state === 'ready') video.play().catch(() => {});
  }

  return {
    release,
    setSource(next: LessonSource) {
      shouldPlay = !!listeners.view?.autoPlay;
      void load(next);
    },
    startPlay,
    continuePlay: startPlay,
    retryPlay: startPlay,
    seekTo(milliseconds: number) {
      // Stored in any state: a seek during loading is applied when the address arrives, and one
      // after a failure is used by the retry.
      positionMs = milliseconds;
      if (state === 'ready') video.currentTime = milliseconds / 1000;
    },
    stopPlay() {
      // Also stops a source that is still loading from starting by itself.
      shouldPlay = false;
      video.pause();
    },
    replay() {
      video.currentTime = 0;
      startPlay();
    },
  };
}
