export type { ImagePicker, PickedPicture, PickerOptions } from './device-image-picker';
export { deviceImagePicker as nativeImagePicker } from './device-image-picker';
