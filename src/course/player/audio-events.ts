import { isWeb } from '../../app/hub';
import { Toast } from '../../kit';
import { musicManager } from '../../platform/music';
import { lessonDownloadManager } from '../downloads/manager';
import {
  complete,
  countSeconds,
  noteProgress,
  playNext,
  reportProgress,
  tellRefusal,
  type Context,
} from './playback';

/** Progress is reported once playback is this far past the last report. */
const REPORT_DISTANCE_MS = 2000;

/** Subscribes the model to the audio player's events for the app's lifetime. */
export function listenToAudioPlayer(context: Context) {
  const { state, put, dispatch } = context;
  const stopped = () => put({ status: 'DEFAULT' });
  let marker: { lessonId: number; position: number; time: number } | undefined;
  let wasPlaying = false;

  musicManager.addListener('onMusicProgress', (event) => {
    const {
      currentPosition,
      bufferingPosition: bufferPosition,
      totalPosition: endPosition,
      isPlaying,
    } = event;
    const { course, playing, positions } = state();
    // Ignores late events from the previous lesson.
    if (course?.type !== 'audio' || !playing || (event.sourceId ?? playing.lessonId) !== playing.lessonId)
      return;
    put({
      status: isPlaying ? 'PLAYING' : 'DEFAULT',
      positions: { currentPosition, bufferPosition, endPosition },
    });
    const viewAt = Math.floor(currentPosition / 1000);
    const hasMoved = viewAt !== Math.floor(positions.currentPosition / 1000);
    if (hasMoved) noteProgress(context, viewAt);

    // A paused lesson may be heard on another device: here, only the pause and the shopper's own moves are news.
    if (!isPlaying && (hasMoved || wasPlaying)) reportProgress(context);
    wasPlaying = isPlaying;

    const { lessonId } = playing;
    const last = marker?.lessonId === lessonId && isPlaying ? marker : undefined;
    const distance = last ? currentPosition - last.position : 0;
    if (last && distance >= 0 && distance <= REPORT_DISTANCE_MS) return;
    const time = Date.now();
    marker = { lessonId, position: currentPosition, time };
    // What a seek skips wasn't heard.
    if (!last || distance < 0) return;
    countSeconds(context, Math.min(distance, time - last.time) / 1000);
    reportProgress(context);
  });
  musicManager.addListener('onMusicCompletion', () => {
    const { course, playing } = state();
    if (course?.type !== 'audio' || !playing) return;
    complete(context);
    if (course.isPaid) playNext(context);
  });
  musicManager.addListener('onMusicNextClick', () => playNext(context));
  musicManager.addListener('onMusicStop', stopped);
  async function failed(tell: () => void) {
    const source = musicManager.loadedSource();
    // A lesson whose file is gone goes on as a stream: `refreshAudioSource` has loaded it then.
    if (source?.localPath) await lessonDownloadManager.forgetLostFiles();
    if (musicManager.loadedSource() !== source) return;
    tell();
    stopped();
  }
  musicManager.addListener('onMusicError', (event) =>
    failed(() => Toast.info(event?.errorInfo?.errorMsg || '播放失败')),
  );
  musicManager.addListener('onAuthFetchError', (event) =>
    failed(() => {
      const { videoId } = state().playing ?? {};
      // The site's player has asked through the same effect, whose failure is told already.
      if (!isWeb && videoId) tellRefusal(dispatch, videoId, event?.errorInfo?.errorMsg);
    }),
  );
  musicManager.addListener('onMusicClose', () => put({ status: 'DEFAULT', floatAudioVisible: false }));
}
