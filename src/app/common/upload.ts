import { Toast, type PictureRecord } from '../../kit';
import { apiRequest } from '../http/endpoints';

/** Uploads a picture and resolves with its URL, which the server sends as plain text. */
export const uploadPicture = (picture: PictureRecord): Promise<string> =>
  apiRequest('POST /api/upload/base64', { body: picture }).then(({ text }) => text);

/** Uploads a picture from a browser form. The callback gets the named field of the server's record. */
export async function uploadWeb(form: FormData, callback: (value: unknown) => void, field: string) {
  let record: Record<string, unknown>;
  Toast.loading('图片上传中...', 0);
  try {
    const { text } = await apiRequest('POST /api/user/files/upload', { query: { folderId: 0 }, body: form });
    record = JSON.parse(text);
  } finally {
    Toast.hide();
  }
  Toast.success('图片上传成功', 1);
  callback(record[field]);
}
