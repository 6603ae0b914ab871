import { pickFiles } from './browser/pick-files';
import { deviceImagePicker } from './device-image-picker';
import type { ImagePicker } from './device-image-picker';

export type { ImagePicker, PickedPicture, PickerOptions } from './device-image-picker';

// A phone's browser asks for camera or album itself.
const browserImagePicker: ImagePicker = {
  showImagePicker: pickFiles,
  launchImageLibrary: pickFiles,
  scanImage: deviceImagePicker.scanImage,
};

export const nativeImagePicker = __PLATFORM__ === 'web' ? browserImagePicker : deviceImagePicker;
