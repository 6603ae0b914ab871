import { useSyncExternalStore } from 'react';
import { lessonDownloadManager } from './manager';

const { subscribe, getAllData, getSavePath } = lessonDownloadManager;

/** The user's download records. Re-renders after every write. */
export const useDownloads = () => useSyncExternalStore(subscribe, getAllData);

export const useIsDownloaded = (videoId: string | undefined) =>
  useSyncExternalStore(subscribe, () => !!getSavePath(videoId));
