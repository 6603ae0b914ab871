import type { LessonSource } from './contracts';
import { native } from './native';

const player = native('MusicManager');

// Kept here, since a native module can't answer at once.
let isEmpty = true;
player.on('onMusicClose', () => (isEmpty = true));

/** The one audio player of the app. Its operations report nothing: failures come as events. */
export const musicManager = {
  addListener: player.on,
  isPlayerSourceEmpty: () => isEmpty,
  setSource(source: LessonSource) {
    isEmpty = false;
    void player.call('setSource', source);
  },
  releaseMusicSource() {
    isEmpty = true;
    void player.call('releaseMusicSource');
  },
  startPlay: () => void player.call('startPlay'),
  pause: () => void player.call('pause'),
  replay: () => void player.call('replay'),
  seekToPosition: (positionMs: number) => void player.call('seekToPosition', positionMs),
  seekRelativePosition: (offsetMs: number) => void player.call('seekRelativePosition', offsetMs),
};
