export { ImageInput } from './ImageInput';
export { ImagePicker, useImagePick } from './ImagePicker';
export type { PickedImage } from './ImagePicker';
export { usePhotoPopInit } from './photo';
export { AddTile, PickerBtn, PictureTile } from './PictureTile';
