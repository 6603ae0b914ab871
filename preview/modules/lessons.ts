/*
 * Wires the lesson media modules around one library. The audio player resolves addresses through
 * it, and the downloader and video view receive the same instance, so the authorisation settings
 * made through AuthRequestConfigureModule go to one place. Player events go out through
 * device.send.
 */
import { createAudioPlayer } from '../../src/platform/browser/audio-player';
import type { Simulate } from '../device';
import { createDownloader } from '../media/downloader';
import { createLibrary } from '../media/library';
import { createVideoTipView, createVideoView } from '../media/VideoView';

declare module '../device' {
  interface Controls {
    /** Simulates a tap on the audio player's notification. */
    playerNotification: 'open' | 'next' | 'close';
  }
}

/** The lesson players and the downloader, which share the play authorisation and the downloaded files. */
const lessons: Simulate = (device) => {
  const library = createLibrary(device);
  const audio = createAudioPlayer({
    send: (event, payload) => device.send(event, payload),
    addressOf: library.addressOf,
  });
  // Set by the app through notifitionOnClickJumpUrl; each call replaces the last link, and an
  // `open` tap sends the current one.
  let notificationLink = '';

  return {
    modules: {
      AuthRequestConfigureModule: {
        setAuthRequestUrl: library.setAuthRequestUrl,
        setAuthRequestHeader: library.setAuthRequestHeader,
      },
      MusicManager: { ...audio, notifitionOnClickJumpUrl: (url) => void (notificationLink = url) },
      RnAliDownLoadModule: createDownloader(device, library),
    },
    views: { AliyunVideoView: createVideoView(library), AliyunVideoTipView: createVideoTipView(device) },
    controls: {
      playerNotification: {
        row: '播放通知',
        // Opening brings the app to the front before the link arrives. `next` only sends an event
        // and leaves the choice of lesson to the app, while `close` releases the source before the
        // app hears of it.
        run(action) {
          if (action === 'open') {
            device.backToApp();
            device.send('url', { url: notificationLink });
          } else if (action === 'next') device.send('onMusicNextClick');
          else {
            audio.releaseMusicSource();
            device.send('onMusicClose');
          }
        },
        choices: () => [
          ['open', '点击'],
          ['next', '下一讲'],
          ['close', '关闭'],
        ],
      },
    },
  };
};
export default lessons;
