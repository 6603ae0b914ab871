import { useSyncExternalStore } from 'react';
import { useIsFocused } from '../../app/hub';
import type { DownloadRecord } from '../../platform/database';
import { isFinished, lessonDownloadManager } from './manager';

const { subscribe, getAllData, getDataMatched, getSavePath } = lessonDownloadManager;

const never = () => () => {};

/** While lessons download, their records change several times a second. A covered screen sees that on the return. */
function useRecords<Read>(read: () => Read) {
  return useSyncExternalStore(useIsFocused() ? subscribe : never, read);
}

export const useDownloads = () => useRecords(getAllData);

/** For a row: re-renders only with its own record. */
export const useDownload = (lessonId: number) => useRecords(() => getDataMatched({ lessonId }));

let finished: readonly DownloadRecord[] = [];

/** Stays the same list until one of these records changes. */
function getFinished() {
  const latest = getAllData().filter(isFinished);
  const isSame = latest.length === finished.length && latest.every((record, at) => record === finished[at]);
  return isSame ? finished : (finished = latest);
}

export const useFinishedDownloads = () => useRecords(getFinished);

export const useHasUnfinished = () => useRecords(() => !getAllData().every(isFinished));

export const useIsDownloaded = (videoId: string | undefined) => useRecords(() => !!getSavePath(videoId));
