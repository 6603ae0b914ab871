import type { PictureRecord } from '../../kit';
import { apiRequest } from '../http/endpoints';

/** Uploads a picture and resolves with its URL, which the server sends as plain text. */
export const uploadPicture = (picture: PictureRecord): Promise<string> =>
  apiRequest('POST /api/upload/base64', { repeatable: true, body: picture }).then(({ text }) => text);
