import { ApiError, defineEffects } from '../../app/hub';
import { Toast } from '../../kit';
import * as services from '../services';

/** The file service passes on its own answer as the error's text: `{"code":…,"message":"…"}`. */
function messageIn(error: string): string {
  try {
    return JSON.parse(error).message || error;
  } catch {
    return error;
  }
}

export const effects = defineEffects('bookrack', {
  async loadBooks() {},

  async getDownloadInfo({ payload: { bookId, complete } }) {
    try {
      return (await services.getDownloadInfoByBookId(bookId, complete)) ?? {};
    } catch (failure) {
      const refusal = failure instanceof ApiError && failure.status === 500 ? failure.response : undefined;
      const error = (refusal?.body as { error?: string } | undefined)?.error;
      if (!error) throw failure;
      Toast.info(messageIn(error));
      return {};
    }
  },
});
