import { createAudioPlayer } from './browser/audio-player';
import { NativeModules, sendNativeEvent } from './browser/modules';

/** The mobile site has no native shell, so it installs the browser's audio player as `MusicManager`. */
export function installSitePlayer(addressOf: (videoId: string) => Promise<string>) {
  NativeModules.MusicManager ??= createAudioPlayer({
    send: sendNativeEvent,
    addressOf: ({ videoId }) => addressOf(videoId),
  });
}
