import { Toast } from '../../kit';
import { musicManager } from '../../platform/music';
import { complete, playNext, reportProgress, type Context } from './playback';

/** Progress is reported once playback is this far past `marker`. */
const REPORT_DISTANCE_MS = 2000;

/** Subscribes the model to the audio player's events for the app's lifetime. */
export function listenToAudioPlayer(context: Context) {
  const { state, put } = context;
  const stopped = () => put({ status: 'DEFAULT' });
  let marker: { lessonId: number; position: number } | undefined;

  musicManager.addListener('onMusicProgress', (event) => {
    const { currentPosition, bufferingPosition: bufferPosition, totalPosition: endPosition } = event;
    const { course, playing } = state();
    // Ignores late events from the previous lesson.
    if (course?.type !== 'audio' || !playing || (event.sourceId ?? playing.lessonId) !== playing.lessonId)
      return;
    put({
      status: event.isPlaying ? 'PLAYING' : 'DEFAULT',
      positions: { currentPosition, bufferPosition, endPosition },
    });
    if (marker?.lessonId !== playing.lessonId || currentPosition < marker.position)
      marker = { lessonId: playing.lessonId, position: currentPosition };
    else if (currentPosition > marker.position + REPORT_DISTANCE_MS) {
      marker = undefined;
      reportProgress(context, Math.floor(currentPosition / 1000));
    }
  });
  musicManager.addListener('onMusicCompletion', () => {
    const { course, playing } = state();
    if (course?.type !== 'audio' || !playing) return;
    complete(context);
    if (course.isPaid) playNext(context);
  });
  musicManager.addListener('onMusicNextClick', () => playNext(context));
  musicManager.addListener('onMusicStop', stopped);
  musicManager.addListener('onMusicError', (event) => {
    Toast.info(event?.errorInfo?.errorMsg || '播放失败');
    stopped();
  });
  musicManager.addListener('onAuthFetchError', (event) => {
    Toast.info(event?.errorInfo?.errorMsg || '请求播放凭证错误');
    stopped();
  });
  musicManager.addListener('onMusicClose', () => put({ status: 'DEFAULT', floatAudioVisible: false }));
}
