import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { nativeImagePicker } from '../../platform/image-picker';
import { Pressable } from '../basics/Pressable';
import { Toast } from '../dialogs/Toast';
import { useDialogs } from '../dialogs/use-dialogs';
import { shieldTaps } from '../host/layers';
import { useShell } from '../shell';
import type { PictureRecord } from '../shell';
import { getWindowHeight, getWindowWidth } from '../styles';
import { useLatest } from '../basics/use-latest';
import { failureText, isWithin, sourceSheet, showUploadFailure, toRecord } from './pictures';

export interface PickedImage {
  /** The uploaded picture's URL, or its local URI if it wasn't uploaded. */
  uri: string;
  /** Set if the picture wasn't uploaded: pass it to `useShell().upload`. */
  file?: PictureRecord;
}

interface ImagePickOptions {
  multiple?: boolean;
  /** Uploads the pictures at once; false leaves that to the caller. */
  upload?: boolean;
  /** The largest size of a picture, in MB. */
  limit?: number;
  quality?: number;
  maxWidth?: number;
  maxHeight?: number;
  /** Runs once, with at least one picture, in the order in which they were picked. */
  onPick(images: PickedImage[]): void;
}

/** Returns a function that opens the picture picker. It shows any errors to the user itself. */
export function useImagePick({
  multiple = false,
  upload = true,
  limit = 5,
  quality = 1,
  maxWidth = 2 * getWindowWidth(),
  maxHeight = 2 * getWindowHeight(),
  onPick,
}: ImagePickOptions) {
  const shell = useShell();
  const { alert } = useDialogs();
  const latestCallback = useLatest(onPick);

  async function store(pictures: PictureRecord[]) {
    const endWait = Toast.loading('正在上传', 0);
    try {
      const urls = await Promise.all(pictures.map((picture) => shell.upload(picture)));
      endWait();
      return urls;
    } catch (failure) {
      showUploadFailure(failure, shell, endWait() ? Toast.fail : Toast.info);
      return undefined;
    }
  }

  return async () => {
    let picked;
    shieldTaps();
    try {
      const options = { ...sourceSheet, multiple, quality, maxWidth, maxHeight };
      picked = await nativeImagePicker.showImagePicker(options);
    } catch (failure) {
      return alert('提示', failureText((failure as Error).message));
    }
    const pictures = picked.map(toRecord).filter(isWithin(limit));
    if (pictures.length < picked.length) Toast.info(`超过单张图片最大限制${limit}M`);
    if (pictures.length === 0) return;
    if (!upload) return latestCallback(pictures.map((file) => ({ uri: file.uri, file })));
    const urls = await store(pictures);
    if (urls) latestCallback(urls.map((uri) => ({ uri })));
  };
}

interface ImagePickerProps extends ImagePickOptions {
  /** The accessible name. */
  name: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A pressable area that opens the picture picker. */
export function ImagePicker({ name, disabled, style, children, ...options }: ImagePickerProps) {
  const handleImagePick = useImagePick(options);
  return (
    <Pressable
      role="button"
      name={name}
      feedback="none"
      disabled={disabled}
      onPress={handleImagePick}
      style={style}
    >
      {children}
    </Pressable>
  );
}

ImagePicker.imagePickerOption = sourceSheet;
