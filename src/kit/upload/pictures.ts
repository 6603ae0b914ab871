import type { PickedPicture, PickerOptions } from '../../platform/image-picker';
import type { Shell } from '../shell';

/** Options for the native sheet that offers camera or album. */
export const sourceSheet = {
  title: '请选择',
  cancelButtonTitle: '取消',
  takePhotoButtonTitle: '拍照',
  chooseFromLibraryButtonTitle: '相册',
  allowsEditing: false,
  storageOptions: { skipBackup: true },
  permissionDenied: {
    title: '权限获取失败',
    text: '为了正常使用图片功能，请开始相机及相册访问权限',
    reTryTitle: '前往设置',
    okTitle: '取消',
  },
} satisfies PickerOptions;

const noAlbum = '该程序没有权限访问相册功能';
const noCamera = '该程序没有权限访问拍摄功能';
const noSimulatorCamera = '模拟器无法启动摄像头';

// The keys are the native module's exact messages, including trailing spaces.
const failureTexts: Record<string, string> = {
  'Photo library permissions not granted': noAlbum,
  'Camera permissions not granted': noCamera,
  'Camera not available on simulator': noSimulatorCamera,
  'no image choose': '没选择照片或者获取失败',
  'can not get video ': '不能获取视频',
  'can not get gif image ': '不能获取gif图片',
  "Permissions weren't granted": '没有访问权限',
  'Camera not available/Cannot launch camera': '相机启动失败',
  "Couldn't get file path for photo": '找不到图片的路径',
  'Cannot launch photo library': '相册读取失败',
};
export const failureText = (message: string) => failureTexts[message] ?? '获取失败';

const iosPlaces: Record<string, string> = {
  [noAlbum]: '请在设置->隐私->照片中开启',
  [noCamera]: '请在设置->隐私->相机中开启',
  [noSimulatorCamera]: '请在真机启用拍摄功能',
};

/** The alert for a failed pick. For a missing permission, it says where in the settings to grant it. */
export function failureAlert(message: string, ios: boolean): [title: string, text: string] {
  const text = failureText(message);
  const place = iosPlaces[text];
  if (!place) return ['提示', text];
  return [text, ios ? place : '请在设置->应用程序->Brask->权限中开启'];
}

const formats = /\.(?:png|bmp|jpe?g|gif)$/i;
const appleFormats = /\.(?:png|bmp|jpe?g|gif|heic)$/i;

/** The error message for an invalid photo, or undefined. */
export function photoFault({ fileName, width, height, data }: PickedPicture, ios: boolean) {
  if (fileName && !(ios ? appleFormats : formats).test(fileName))
    return `图片格式仅支持png、bmp、jpg/jpeg、gif${ios ? '、heic' : ''}`;
  return width && height && data ? undefined : '图片数据错误';
}

/** Converts a picture for upload. Some phones deliver its data as `base64` instead of `data`. */
export const toRecord = ({ base64, ...picture }: PickedPicture) => ({
  ...picture,
  data: picture.data || base64 || '',
});

/** Whether a picture has at most `limit` MB. */
export const isWithin = (limit: number) => (picture: PickedPicture) =>
  Math.ceil((picture.originalfileSize || picture.fileSize || 0) / 1024) <= limit * 1024;

/** The message to show for a failed upload. */
export const uploadFailureText = (failure: unknown) =>
  (failure as Error | undefined)?.message === 'request entity too large'
    ? '图片太大，请重新上传'
    : '上传失败';

export type Uploader = Pick<Shell, 'upload'> & Partial<Pick<Shell, 'isSignedOut' | 'reportFailure'>>;

/** Says that the upload has failed. If only the login was missing, the shell asks for that. */
export function showUploadFailure(
  failure: unknown,
  { isSignedOut, reportFailure }: Uploader,
  say: (text: string) => void,
) {
  if (isSignedOut?.(failure)) reportFailure?.(failure);
  else say(uploadFailureText(failure));
}
