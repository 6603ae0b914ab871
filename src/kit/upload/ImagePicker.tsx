import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { nativeImagePicker } from '../../platform/image-picker';
import { Pressable } from '../basics/Pressable';
import { Modal } from '../dialogs/Modal';
import { Toast } from '../dialogs/Toast';
import { useShell } from '../shell';
import type { PictureRecord } from '../shell';
import { getWindowHeight, getWindowWidth } from '../styles';
import { useLatest } from './latest';
import { failureText, isWithin, sourceSheet, uploadFailureText, toRecord } from './pictures';

export interface PickedImage {
  /** Of the stored picture after an upload, else of the one on the phone. */
  uri: string;
  /** What `useShell().upload` takes, where the picture hasn't been uploaded here. */
  file?: PictureRecord;
}

interface ImagePickOptions {
  multiple?: boolean;
  /** Stores the pictures at once; false leaves that to the caller. */
  upload?: boolean;
  /** The largest size of a picture, in MB. */
  limit?: number;
  quality?: number;
  maxWidth?: number;
  maxHeight?: number;
  /** Runs once, with at least one picture, in the order in which they were picked. */
  onPick(images: PickedImage[]): void;
}

/** Gives the function that lets the user pick pictures; failures are told to the user here. */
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
  const hand = useLatest(onPick);

  async function store(pictures: PictureRecord[]) {
    Toast.loading('正在上传', 0);
    try {
      const urls = await Promise.all(pictures.map((picture) => shell.upload(picture)));
      Toast.hide();
      return urls;
    } catch (failure) {
      Toast.fail(uploadFailureText(failure));
      return undefined;
    }
  }

  return async () => {
    let picked;
    try {
      const options = { ...sourceSheet, multiple, quality, maxWidth, maxHeight };
      picked = await nativeImagePicker.showImagePicker(options);
    } catch (failure) {
      return void Modal.alert('提示', failureText((failure as Error).message));
    }
    const pictures = picked.map(toRecord).filter(isWithin(limit));
    if (pictures.length < picked.length) Toast.info(`超过单张图片最大限制${limit}M`);
    if (pictures.length === 0) return;
    if (!upload) return hand(pictures.map((file) => ({ uri: file.uri, file })));
    const urls = await store(pictures);
    if (urls) hand(urls.map((uri) => ({ uri })));
  };
}

interface ImagePickerProps extends ImagePickOptions {
  /** What assistive tech says. */
  name: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A touch area that picks pictures. */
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
