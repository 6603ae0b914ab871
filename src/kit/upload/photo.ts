import { isIOS } from '../../platform/flags';
import { nativeImagePicker } from '../../platform/image-picker';
import { Toast } from '../dialogs/Toast';
import { useDialogs } from '../dialogs/use-dialogs';
import { shieldTaps } from '../host/layers';
import { useShell } from '../shell';
import type { PictureRecord } from '../shell';
import { useLatest } from '../basics/use-latest';
import {
  failureAlert,
  photoFault,
  showUploadFailure,
  sourceSheet,
  toRecord,
  type Uploader,
} from './pictures';

const photoOptions = {
  ...sourceSheet,
  quality: 1,
  maxWidth: 500,
  maxHeight: 500,
  mediaType: 'photo',
} as const;

/**
 * Shows the upload's progress and outcome. `onUploaded` gets the URL on success; a failure doesn't reject. Nothing
 * blocks the next page if the shopper has gone on.
 */
export async function uploadWithToasts(
  uploader: Uploader,
  picture: PictureRecord,
  onUploaded: (url: string) => void,
) {
  let url;
  const endWait = Toast.loading('图片上传中...', 0);
  try {
    url = await uploader.upload(picture);
  } catch (failure) {
    return showUploadFailure(failure, uploader, endWait() ? Toast.fail : Toast.info);
  }
  if (endWait()) Toast.success('图片上传成功', 1);
  onUploaded(url);
}

/**
 * Returns a function that lets the user take or choose one photo, and uploads it. `onUploaded` gets the URL
 * on success; errors are shown to the user here.
 */
export function usePhotoPopInit(onUploaded: (url: string) => void) {
  const shell = useShell();
  const { alert } = useDialogs();
  const latestCallback = useLatest(onUploaded);
  return async () => {
    let photo;
    shieldTaps();
    try {
      [photo] = await nativeImagePicker.showImagePicker(photoOptions);
    } catch (failure) {
      return alert(...failureAlert((failure as Error).message, isIOS));
    }
    if (!photo) return;
    const picture = toRecord(photo);
    const fault = photoFault(picture, isIOS);
    if (fault) return alert('上传错误', fault);
    await uploadWithToasts(shell, picture, latestCallback);
  };
}
