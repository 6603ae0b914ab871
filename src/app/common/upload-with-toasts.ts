import { Toast, uploadWithToasts, type PictureRecord } from '../../kit';
import { parseJson } from '../../base/query';
import { ApiError } from '../http/answer';
import { apiRequest } from '../http/endpoints';
import { uploadPicture } from './upload';

/** Uploads a picked picture. The callback gets its URL; a failure is shown and doesn't reject. */
export const upload = (picture: PictureRecord, callback: (url: string) => void) =>
  uploadWithToasts({ upload: uploadPicture }, picture, callback);

/** Uploads a picture from a browser form. The callback gets the named field of the server's record. */
export async function uploadWeb(form: FormData, callback: (value: unknown) => void, field: string) {
  let value: unknown;
  const endWait = Toast.loading('图片上传中...', 0);
  let isHere;
  try {
    const answer = await apiRequest('POST /api/user/files/upload', {
      repeatable: true,
      query: { folderId: 0 },
      body: form,
    });
    value = (parseJson(answer.text) as Record<string, unknown> | undefined)?.[field];
    if (!value) throw new ApiError('no address in the answer', answer);
  } finally {
    isHere = endWait();
  }
  if (isHere) Toast.success('图片上传成功', 1);
  callback(value);
}
