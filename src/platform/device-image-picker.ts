/*
 * Turns the native picker's callback answer, one picture or an array, into a promise of an array.
 * Both ways of picking run through one helper, which rejects on an error and drops cancelled and
 * custom-button answers. Only the camera-or-album dialog gets the default options; the direct
 * album call passes the caller's options unchanged.
 */
import type { PickedPicture as Answer, PickerOptions } from './contracts';
import { native } from './native';

export type { PickerOptions };

export interface PickedPicture extends Omit<Answer, 'didCancel' | 'error' | 'customButton'> {
  uri: string;
}

export interface ImagePicker {
  /** Lets the user pick from camera or album. Resolves empty on cancel; rejects with the shell's error message. */
  showImagePicker(options?: PickerOptions): Promise<PickedPicture[]>;
  launchImageLibrary(options: PickerOptions): Promise<PickedPicture[]>;
  /** Reads the barcode or QR code in a picture file. */
  scanImage(path: string): Promise<{ result: string } | undefined>;
}

const defaults: PickerOptions = {
  cancelButtonTitle: '取消',
  takePhotoButtonTitle: '拍摄',
  chooseFromLibraryButtonTitle: '相册',
  quality: 1,
  multiple: false,
  allowsEditing: false,
  permissionDenied: {
    title: 'Permission denied',
    text: 'To be able to take pictures with your camera and choose images from your library.',
    reTryTitle: 're-try',
    okTitle: "I'm sure",
  },
};

const pick = (operation: 'showImagePicker' | 'launchImageLibrary', options: PickerOptions) =>
  new Promise<PickedPicture[]>((resolve, reject) => {
    const manager = native('ImagePickerManager');
    if (!manager.offers(operation)) return resolve([]);
    const take = (answer: Answer | Answer[]) => {
      const answers = [answer].flat();
      // One error in an array rejects the whole pick, even if other answers hold pictures.
      const failure = answers.find(({ error }) => error)?.error;
      if (failure) reject(new Error(failure));
      else resolve(answers.filter((one) => !one.didCancel && !one.customButton) as PickedPicture[]);
    };
    // Covers a call that fails itself; once `take` has settled the promise, this has no effect.
    manager.call(operation, options, take).catch(reject);
  });

export const scanImage: ImagePicker['scanImage'] = (path) =>
  native('ImagePickerManager').call('scanImage', path);

export const deviceImagePicker: ImagePicker = {
  // The merge is shallow: a given `permissionDenied` replaces all four texts, and an explicit
  // undefined overwrites its default.
  showImagePicker: (options) => pick('showImagePicker', { ...defaults, ...options }),
  launchImageLibrary: (options) => pick('launchImageLibrary', options),
  scanImage,
};
