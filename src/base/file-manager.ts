import type { TransferBegin, TransferProgress } from '../platform/contracts';
import { md5 } from '../platform/digests';
import * as device from '../platform/files';
import { isAndroid, isIOS } from '../platform/flags';
import { withHost } from './pictures';

interface DownloadRequest {
  fromUrl: string;
  /** The target path. By default it is derived from `fileName`, or else from the URL. */
  toFile?: string;
  fileName?: string;
  /** Android: saves into the app's folder on external storage. */
  useExternal?: boolean;
  /** The number of bytes between two progress reports. */
  blockSize?: number;
  headers?: Record<string, string>;
  /** Called with the job's id, which is needed to stop it. */
  begin?(state: TransferBegin): void;
  progress?(state: TransferProgress): void;
}

interface DownloadBatch {
  files: readonly DownloadRequest[];
  progress?(state: { total: number; count: number }): void;
}

/** Failures resolve with this too, and don't reject. Status 200 or 206 means that the file is at `filePath`. */
interface DownloadAnswer {
  statusCode?: number;
  filePath?: string;
  jobId?: number;
  bytesWritten?: number;
  /** The system's error message. */
  error?: string;
  /** The error code of an interrupted transfer; "E416" if the server can't serve the rest of the file. */
  code?: string;
  message?: string;
}

const DEFAULT_BLOCK_BYTES = 512000;

/** The running transfers by the MD5 of their URL, so that a file isn't downloaded twice at once. */
const running = new Map<string, symbol>();

/** The same name always gives the same path, which is how a downloaded book is found again. */
function targetOf({ fromUrl, toFile, fileName, useExternal }: DownloadRequest): string {
  if (toFile) return toFile;
  const folder = isAndroid && useExternal ? device.externalDirectory() : device.documentDirectory();
  const name = fileName || fromUrl;
  const dot = fileName ? name.lastIndexOf('.') : -1;
  return `${folder}/${dot < 0 ? md5(name) : md5(name.slice(0, dot)) + name.slice(dot)}`;
}

/** Throttles progress reports: passes on the first, one for each further block, and the last. */
function reporter(blockSize: number, offset: () => number, report?: (state: TransferProgress) => void) {
  let reports = 0;
  return (state: TransferProgress) => {
    const bytesWritten = state.bytesWritten + offset();
    const contentLength = state.contentLength + offset();
    if (bytesWritten <= blockSize * reports && bytesWritten !== contentLength) return;
    reports += 1;
    report?.({ ...state, bytesWritten, contentLength });
  };
}

async function partOf(file: string) {
  try {
    return (await device.exists(file)) ? await device.fileSize(file) : 0;
  } catch (failure) {
    console.warn(failure);
    return 0;
  }
}

async function transfer(request: DownloadRequest, target: string): Promise<DownloadAnswer> {
  const part = `${target}.tmp`;
  let offset = await partOf(part);
  const result = await device.download({
    fromUrl: withHost(request.fromUrl),
    toFile: part,
    headers: offset > 0 ? { Range: `bytes=${offset}-` } : (request.headers ?? {}),
    begin(state) {
      // A server without range support sends the whole file again.
      if (state.statusCode !== 206) offset = 0;
      request.begin?.(state);
    },
    progress: reporter(
      request.blockSize && request.blockSize > 0 ? request.blockSize : DEFAULT_BLOCK_BYTES,
      () => offset,
      request.progress,
    ),
  });
  if (result.statusCode !== 200 && result.statusCode !== 206) return result;
  await device.moveFile(part, target);
  return { ...result, filePath: target };
}

const exists = (path: string) => device.exists(path).catch(() => false);

export async function deleteFile(path: string) {
  if (await device.exists(path)) await device.unlink(path);
}

/** Downloads a file, resuming an earlier partial download. */
export async function downLoadFile(request: DownloadRequest): Promise<DownloadAnswer> {
  const target = targetOf(request);
  const key = md5(request.fromUrl);
  if (running.has(key)) return { error: '已经开始下载', statusCode: -1 };
  const own = Symbol(key);
  running.set(key, own);
  try {
    if (await exists(target)) return { filePath: target, statusCode: 200 };
    return await transfer(request, target);
  } catch (failure) {
    console.warn(failure);
    const { code, message } = failure as { code?: string; message?: string };
    return { code, message: message ?? String(failure) };
  } finally {
    // A stopped transfer may end after a new one for the same URL has begun, whose entry must stay.
    if (running.get(key) === own) running.delete(key);
  }
}

/** Keeps the partial file. The same request can be started again immediately. */
export async function stopDownload({ jobId, fromUrl }: { jobId: number; fromUrl: string }) {
  running.delete(md5(fromUrl));
  await device.stopDownload(jobId);
}

/** All operations in one object. Code for the mobile site imports the single functions instead, to stay small. */
export const fileManager = {
  get DocumentDirectoryPath() {
    return device.documentDirectory();
  },
  get MainBundlePath() {
    return device.mainBundle();
  },
  get ExternalDirectoryPath() {
    return device.externalDirectory();
  },
  get ExternalStorageDirectoryPath() {
    return device.externalStorageDirectory();
  },
  get LibraryDirectoryPath() {
    return device.libraryDirectory();
  },

  exists,
  deleteFile,
  downLoadFile,
  stopDownload,

  /** Returns the target path, even if the source doesn't exist. */
  async moveFile(from: string, to: string) {
    if (await exists(from)) await device.moveFile(from, to);
    return to;
  },

  async copyFile(from: string, to: string) {
    if (await exists(from)) await device.copyFile(from, to);
    return to;
  },

  /** Resolves with the error instead of rejecting. */
  fileInfo: (path: string) => device.stat(path).catch((failure: Error) => failure),

  /** Downloads all files in parallel. `progress` is called as each one completes. */
  async downLoadFiles({ files, progress }: DownloadBatch): Promise<DownloadAnswer[]> {
    if (files.length === 0) throw new Error('files is empty');
    let count = 0;
    const download = (file: DownloadRequest) =>
      downLoadFile({
        ...file,
        progress(state) {
          file.progress?.(state);
          if (state.bytesWritten === state.contentLength) progress?.({ total: files.length, count: ++count });
        },
      });
    return Promise.all(files.map(download));
  },
};

/** Rebases a stored path on the current document folder, whose path changes with every iOS installation. */
export const iosRealPathReset = (path: string) =>
  path.includes('/') ? device.documentDirectory() + path.slice(path.lastIndexOf('/')) : path;

/** The folder into which the reading engine unpacks a book. */
export function getEpubTempFileFile(path: string): string {
  const cut = path.lastIndexOf('/');
  if (cut < 0) return path;
  const folder = path.slice(0, cut);
  const name = path.slice(cut + 1);
  return isIOS ? `${folder}/unzip/${name}` : `${folder}/${name.split('.')[0]}`;
}
