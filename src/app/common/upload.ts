import { Toast, type PictureRecord } from '../../kit';
import { apiRequest } from '../http/endpoints';

/** Stores a picture and answers its address, which the server gives as plain text. */
export const uploadPicture = (picture: PictureRecord): Promise<string> =>
  apiRequest('POST /api/upload/base64', { body: picture }).then(({ text }) => text);

/** Stores the picture of a browser's form. The callback gets the named field of the server's record. */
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
