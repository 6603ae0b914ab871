import type { TransferBegin, TransferProgress, TransferResult } from './contracts';
import { native } from './native';

const shell = native('FileSystem');

/** The app's own folder. On iOS its path changes with every installation. */
export const documentDirectory = () => shell.constant('DocumentDirectoryPath') ?? '';
/** Android: the app's folder on external storage. */
export const externalDirectory = () => shell.constant('ExternalDirectoryPath') || documentDirectory();
export const mainBundle = () => shell.constant('MainBundlePath');
/** Android only. */
export const externalStorageDirectory = () => shell.constant('ExternalStorageDirectoryPath');
/** iOS only. */
export const libraryDirectory = () => shell.constant('LibraryDirectoryPath');

export const exists = async (path: string) => Boolean(await shell.call('exists', path));
/** False as well if the device can't tell. */
export const isMissing = (path: string) =>
  shell.call('exists', path).then(
    (isThere) => isThere === false,
    () => false,
  );
export const stat = (path: string) => shell.call('stat', path);
export const fileSize = async (path: string) => (await stat(path))?.size ?? 0;
/** Removes a file, or a folder with its contents. */
export const unlink = (path: string) => shell.call('unlink', path);
export const moveFile = (from: string, to: string) => shell.call('moveFile', from, to);
export const copyFile = (from: string, to: string) => shell.call('copyFile', from, to);

export interface Transfer {
  fromUrl: string;
  toFile: string;
  headers: Record<string, string>;
  begin(state: TransferBegin): void;
  progress(state: TransferProgress): void;
}

let lastJob = 0;

/** Downloads a URL to a file. An interrupted transfer keeps the partial file, so that it can be resumed. */
export async function download({ begin, progress, ...transfer }: Transfer): Promise<TransferResult> {
  const jobId = ++lastJob;
  const unsubscribers = [
    shell.on('downloadBegin', (state) => state.jobId === jobId && begin(state)),
    shell.on('downloadProgress', (state) => state.jobId === jobId && progress(state)),
  ];
  try {
    const result = await shell.call('download', { jobId, ...transfer });
    if (!result) throw new Error('this device keeps no files');
    return result;
  } finally {
    unsubscribers.forEach((off) => off());
  }
}

export const stopDownload = (jobId: number) => shell.call('stopDownload', jobId);
