import { ALIYUN_ErrorCode } from '../../src/course/video/error-codes';
import type { LessonSource } from '../../src/platform/contracts';
import type { Device } from '../device';

export const AUTH_REFUSED = ALIYUN_ErrorCode.ALIVC_ERR_AUTH_FETCH_RESULT_ERROR;

/** An error with the code that the player reports to the app. */
export class PlayerError extends Error {
  constructor(
    readonly code: number,
    message: string,
  ) {
    super(message);
  }
}

const noNetwork = () => new PlayerError(ALIYUN_ErrorCode.ALIVC_ERR_NO_NETWORK, '网络连接出现异常');

/** Finds a lesson's media: a downloaded file, or the shop's URL after authorisation. */
export function createLibrary(device: Device) {
  let authPath = '';
  let authHeaders: Record<string, string> = {};

  /** A request from a native module. Like the app's requests, it fails while the device is offline. */
  async function request(address: string, options?: RequestInit) {
    if (!device.online) throw noNetwork();
    return device.host.fetch(address, options).catch(() => Promise.reject(noNetwork()));
  }

  async function authorise(videoId: string): Promise<{ playUrl: string; downloadUrl: string }> {
    const answer = await request(authPath + encodeURIComponent(videoId), { headers: authHeaders });
    const body = await answer.json().catch(() => ({}));
    if (!answer.ok || !body.data) throw new PlayerError(AUTH_REFUSED, body.error ?? '');
    return body.data;
  }

  return {
    request,
    authorise,
    setAuthRequestUrl(url: string) {
      // The host is dropped: in a preview, every environment is the server that served this page.
      const { pathname, search } = new URL(url);
      authPath = pathname + search;
    },
    setAuthRequestHeader: (header: Record<string, string>) => void (authHeaders = header),
    async addressOf({ localPath, videoId }: LessonSource) {
      if (!localPath) return (await authorise(videoId)).playUrl;
      const file = device.host.files.get(localPath);
      if (!file) throw new PlayerError(ALIYUN_ErrorCode.ALIVC_ERR_NO_INPUTFILE, '找不到已下载的文件');
      return URL.createObjectURL(file);
    },
  };
}

export type Library = ReturnType<typeof createLibrary>;
