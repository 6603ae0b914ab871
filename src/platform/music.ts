import type { LessonSource } from './contracts';
import { native } from './native';

const player = native('MusicManager');

// Tracked here, because a native module can't be queried synchronously.
let loaded: LessonSource | undefined;
player.on('onMusicClose', () => (loaded = undefined));

/** The app's single audio player. Its operations return nothing; failures arrive as events. */
export const musicManager = {
  addListener: player.on,
  isPlayerSourceEmpty: () => !loaded,
  loadedSource: () => loaded,
  setSource(source: LessonSource) {
    loaded = source;
    void player.call('setSource', source);
  },
  releaseMusicSource() {
    loaded = undefined;
    void player.call('releaseMusicSource');
  },
  startPlay: () => void player.call('startPlay'),
  pause: () => void player.call('pause'),
  replay: () => void player.call('replay'),
  seekToPosition: (positionMs: number) => void player.call('seekToPosition', positionMs),
  seekRelativePosition: (offsetMs: number) => void player.call('seekRelativePosition', offsetMs),
};
