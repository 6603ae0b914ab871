/*
 * Chooses the picker by `__PLATFORM__`: the browser's file choice for 'web', otherwise the device
 * picker; scanning goes to the native module in both.
 */
import { pickFiles } from './browser/pick-files';
import { deviceImagePicker, scanImage } from './device-image-picker';
import type { ImagePicker } from './device-image-picker';

export type { ImagePicker, PickedPicture, PickerOptions } from './device-image-picker';

// Mobile browsers offer the choice between camera and album themselves.
const browserImagePicker: ImagePicker = {
  // A call without options still hands `pickFiles` an object.
  showImagePicker: (options = {}) => pickFiles(options),
  launchImageLibrary: pickFiles,
  scanImage,
};

export const nativeImagePicker = __PLATFORM__ === 'web' ? browserImagePicker : deviceImagePicker;
