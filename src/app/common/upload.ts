import type { PictureRecord } from '../../kit';
import { ApiError } from '../http/answer';
import { apiRequest } from '../http/endpoints';

const isAddress = (text: string) => /^(https?:)?\/{1,2}[^\s/]\S*$/.test(text);

/** Uploads a picture and resolves with its URL, which the server sends as plain text. */
export const uploadPicture = (picture: PictureRecord): Promise<string> =>
  apiRequest('POST /api/upload/base64', { repeatable: true, body: picture }).then((answer) => {
    if (!isAddress(answer.text)) throw new ApiError('no address in the answer', answer);
    return answer.text;
  });
