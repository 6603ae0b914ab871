import type { PictureRecord } from '../../kit';
import { agent } from '../http/agent';

/** Stores a picture and answers its address, which the server gives as plain text. */
export const uploadPicture = (picture: PictureRecord): Promise<string> =>
  agent
    .post<string>('/api/upload/base64')
    .send(picture)
    .then((answer) => answer.text);
