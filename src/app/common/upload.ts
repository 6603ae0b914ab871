import type { PictureRecord } from '../../kit';
import { apiRequest } from '../http/endpoints';

/** Stores a picture and answers its address, which the server gives as plain text. */
export const uploadPicture = (picture: PictureRecord): Promise<string> =>
  apiRequest('POST /api/upload/base64', { body: picture }).then(({ text }) => text);
