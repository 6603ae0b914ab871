import { useRef } from 'react';
import { delay, useWhileFocused } from '../../app/hub';
import { Toast, shieldTaps } from '../../kit';
import { nativeImagePicker } from '../../platform/image-picker';
import { NOTICE_S, sayUnknownCode, showNotice } from './notices';

/** Handles a scanned code. Returns `false` for an unknown code, and the scanner then shows a notice. */
export type CodeHandler = (code: string) => boolean | void | Promise<boolean | void>;

const ROUTING_DELAY_MS = 200;
const DECODING_LIMIT_S = 20;

/** Reads the code in a picture. If there is none, shows a notice and resolves with undefined. */
async function decodePicture(path: string) {
  Toast.loading('识别中，请稍候', DECODING_LIMIT_S);
  let reason = '无法识别当前图片';
  try {
    const answer = await nativeImagePicker.scanImage(path);
    Toast.hide();
    if (answer?.result) return answer.result;
  } catch (failure) {
    const { message } = failure as Partial<Error>;
    if (message && message !== "can't get result") reason = message;
  }
  showNotice(reason);
  return undefined;
}

/** Handles one code at a time, from the camera or the album, and only while the scanner is focused. */
export function useReading(onCode: CodeHandler) {
  /** A new object each time the scanner gains focus, so that work from an earlier focus is ignored. */
  const showing = useRef<{ isPaused: boolean }>(undefined);
  useWhileFocused(() => {
    showing.current = { isPaused: false };
    return () => (showing.current = undefined);
  }, []);

  const route = async (code: string) => {
    if ((await onCode(code)) === false) sayUnknownCode();
  };
  /** Identifies the latest pause: the album can be opened while a notice is still pausing the camera. */
  const latestTurn = useRef(0);
  const pauseFor = async (step: (isWanted: () => boolean) => Promise<'atOnce' | void>) => {
    const own = showing.current;
    if (!own) return;
    const turn = ++latestTurn.current;
    const isWanted = () => showing.current === own && latestTurn.current === turn;
    own.isPaused = true;
    const resume = await step(isWanted).catch((failure: Error) => Toast._info(failure.message));
    // The code is still in view, so wait for the notice to be read or for the next screen to open.
    if (resume !== 'atOnce') await delay(NOTICE_S * 1000);
    if (isWanted()) own.isPaused = false;
  };

  return {
    readCode(code: string) {
      if (!code || showing.current?.isPaused) return;
      void pauseFor(async (isWanted) => {
        await delay(ROUTING_DELAY_MS);
        if (isWanted()) await route(code);
      });
    },
    openAlbum: () =>
      void pauseFor(async (isWanted) => {
        shieldTaps();
        const [picture] = await nativeImagePicker.launchImageLibrary({});
        if (!picture) return 'atOnce';
        const code = await decodePicture(picture.path ?? picture.uri);
        return code && isWanted() ? route(code) : undefined;
      }),
  };
}
