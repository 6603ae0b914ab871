import { createAudioPlayer } from './browser/audio-player';
import { NativeModules, sendNativeEvent } from './browser/modules';

/** The mobile site has no shell, so it brings its own audio player. */
export function installSitePlayer(addressOf: (videoId: string) => Promise<string>) {
  NativeModules.MusicManager ??= createAudioPlayer({
    send: sendNativeEvent,
    addressOf: ({ videoId }) => addressOf(videoId),
  });
}
