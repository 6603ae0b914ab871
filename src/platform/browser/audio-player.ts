/*
 * Plays one lesson at a time on a single media element and turns that element's events into
 * `MusicEvents` for the app. `setSource` starts `load`, which empties the element, awaits the new
 * address and then plays if `shouldPlay` is still set. Play, pause and seek calls made during that
 * wait are kept in `shouldPlay` and the source's `seekTo`, which `load` reads afterwards. Once a
 * source has failed, `startPlay` loads it again instead of resuming the element.
 */
import type { LessonSource, MusicEvents, MusicModule } from '../contracts';

interface AudioPlayerOptions {
  send<Name extends keyof MusicEvents>(event: Name, payload?: MusicEvents[Name]): void;
  /** Resolves the lesson's audio URL; rejects if the user may not play it. */
  addressOf(source: LessonSource): Promise<string>;
}

/**
 * A duration is NaN before the metadata arrives and Infinity for an endless stream; both become 0.
 * Otherwise 12.3456 gives 12346.
 */
export const toMs = (seconds: number) => (Number.isFinite(seconds) ? Math.round(seconds * 1000) : 0);

/** An audio player built on one media element, used by the mobile site and the previews. */
export function createAudioPlayer({ send, addressOf }: AudioPlayerOptions): MusicModule {
  let element: HTMLAudioElement | undefined;
  let source: LessonSource | undefined;
  let state: 'loading' | 'ready' | 'failed' = 'loading';
  let autoPlay = true;
  let shouldPlay = false;
  let reportedSecond = -1;

  function report(audio: HTMLAudioElement) {
    // The end of playback also fires `pause`, which is dropped here because `ended` sends the
    // completion.
    if (!source || audio.readyState === 0 || audio.ended) return;
    const { buffered, currentTime, duration, paused } = audio;
    reportedSecond = Math.floor(currentTime);
    send('onMusicProgress', {
      currentPosition: toMs(currentTime),
      bufferingPosition: buffered.length ? toMs(buffered.end(buffered.length - 1)) : 0,
      totalPosition: toMs(duration),
      isPlaying: !paused,
      sourceId: source.sourceId,
    });
  }

  function createElement() {
    const audio = new Audio();
    for (const event of ['loadedmetadata', 'play', 'pause', 'seeking'])
      audio.addEventListener(event, () => report(audio));
    audio.addEventListener('timeupdate', () => {
      // `timeupdate` fires several times a second. After a report at 12.1, those at 12.4 and 12.9
      // are skipped, and 13.1 is reported.
      if (Math.floor(audio.currentTime) !== reportedSecond) report(audio);
    });
    audio.addEventListener('ended', () => {
      const totalPosition = toMs(audio.duration);
      send('onMusicCompletion', { currentPosition: totalPosition, totalPosition });
    });
    audio.addEventListener('error', () => {
      if (!source) return;
      // A retry resumes from this position.
      source = { ...source, seekTo: toMs(audio.currentTime) || source.seekTo };
      state = 'failed';
      send('onMusicError', { errorInfo: { errorMsg: '播放失败，请检查网络后重试' } });
    });
    navigator.mediaSession?.setActionHandler('nexttrack', () => send('onMusicNextClick'));
    return audio;
  }

  function unload() {
    if (element?.src.startsWith('blob:')) URL.revokeObjectURL(element.src);
    // Removing `src` doesn't stop the current media by itself; the `load` call after it makes the
    // element let go.
    element?.removeAttribute('src');
    element?.load();
  }

  async function load(next: LessonSource) {
    source = next;
    state = 'loading';
    unload();
    try {
      const address = await addressOf(next);
      // Another source may have been set, or this one released, during the wait. Its late address
      // must not replace the newer state.
      if (source !== next) return;
      element ??= createElement();
      element.src = address;
      // Set before the metadata is there, this becomes the position at which playback starts.
      element.currentTime = (next.seekTo ?? 0) / 1000;
      state = 'ready';
      if (navigator.mediaSession) navigator.mediaSession.metadata = new MediaMetadata({ title: next.title });
      if (shouldPlay) startPlay();
    } catch (failure) {
      if (source !== next) return;
      state = 'failed';
      send('onAuthFetchError', { errorInfo: { errorMsg: (failure as Error).message } });
    }
  }

  function startPlay() {
    shouldPlay = true;
    if (!source || state === 'loading') return;
    // The copy gives the retry an identity of its own, by which `load` tells it from earlier
    // attempts.
    if (state === 'failed') return void load({ ...source });
    element?.play().catch((failure: Error) => {
      // Browsers block playback before the first tap.
      if (failure.name === 'NotAllowedError') send('onMusicStop');
    });
  }

  function seekToPosition(positionMs: number) {
    if (element && state === 'ready') element.currentTime = Math.max(positionMs, 0) / 1000;
    else if (source) source.seekTo = Math.max(positionMs, 0);
  }

  return {
    setAutoPlay: (on) => void (autoPlay = on),
    setSource(next) {
      shouldPlay = next.autoPlay ?? autoPlay;
      // Copied because `seekToPosition` may write `seekTo` into the source, which would otherwise
      // change the caller's object.
      void load({ ...next });
    },
    startPlay,
    pause() {
      shouldPlay = false;
      element?.pause();
    },
    replay() {
      seekToPosition(0);
      startPlay();
    },
    seekToPosition,
    seekRelativePosition: (offsetMs) => seekToPosition(toMs(element?.currentTime ?? 0) + offsetMs),
    releaseMusicSource() {
      source = undefined;
      unload();
    },
  };
}
