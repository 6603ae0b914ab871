import { Toast, uploadWithToasts, type PictureRecord } from '../../kit';
import { apiRequest } from '../http/endpoints';
import { uploadPicture } from './upload';

/** Uploads a picked picture. The callback gets its URL; a failure is shown and doesn't reject. */
export const upload = (picture: PictureRecord, callback: (url: string) => void) =>
  uploadWithToasts(uploadPicture, picture, callback);

/** Uploads a picture from a browser form. The callback gets the named field of the server's record. */
export async function uploadWeb(form: FormData, callback: (value: unknown) => void, field: string) {
  let record: Record<string, unknown>;
  const endWait = Toast.loading('图片上传中...', 0);
  let isHere;
  try {
    const { text } = await apiRequest('POST /api/user/files/upload', {
      repeatable: true,
      query: { folderId: 0 },
      body: form,
    });
    record = JSON.parse(text);
  } finally {
    isHere = endWait();
  }
  if (isHere) Toast.success('图片上传成功', 1);
  callback(record[field]);
}
