/*
 * Simulates the native download module: lessons are fetched chunk by chunk into the device's
 * files, and progress is sent to the app as events. Starting tasks puts them in a queue,
 * `runQueue` starts the entries at its front, and a transfer that ends calls it again. The queue
 * entry doubles as the cancel signal, since a transfer continues only while its own entry is in
 * the map.
 */
import type { DownloadInfo, DownloadTask, MediaDownloadModule } from '../../src/platform/contracts';
import type { Device } from '../device';
import { downloadSpeed, speeds } from '../download-speed';
import { AUTH_REFUSED, PlayerError, type Library } from './library';

const CHUNK_MS = 100;
const MAX_RUNNING = 2;
const FREE_BYTES = 12.5 * 1024 ** 3;

/**
 * The path identifies a task, so the same lesson in another quality is a separate download.
 */
const pathOf = ({ vid, quality, format }: DownloadTask) => `/documents/lessons/${vid}-${quality}.${format}`;

/** Downloads lessons in ranges. The partial file is stored on the device, so a task can resume after a restart. */
export function createDownloader(device: Device, library: Library): MediaDownloadModule {
  const { files } = device.host;
  const sizes = device.keep<Record<string, number>>('lesson sizes', {});
  /** The tasks by path, in the order they were started. Removing an entry stops its task. */
  const queue = new Map<string, { task: DownloadTask; isRunning: boolean }>();

  const arrived = (path: string) => files.get(path)?.size ?? 0;
  // Infinity stands for a size not yet known. It gives a progress of 0 and lets the loop make the
  // first request, whose answer tells the size.
  const sizeOf = (path: string) => sizes.get()[path] ?? Infinity;

  function send(eventName: string, status: DownloadInfo['status'], task: DownloadTask, more?: object) {
    const { vid, format, quality } = task;
    const savePath = pathOf(task);
    // Rounded down, so 100 isn't shown early: 999 of 1000 bytes gives 99.
    const progress = Math.floor((100 * arrived(savePath)) / sizeOf(savePath));
    const infoList = [{ vid, format, quality, savePath, progress, status }];
    device.send('Event_DownLoad', { eventName, infoList, ...more });
  }

  async function transfer(task: DownloadTask, isWanted: () => boolean) {
    const path = pathOf(task);
    const { downloadUrl } = await library.authorise(task.vid);
    if (isWanted()) send('onStart', 'Start', task);
    while (isWanted() && arrived(path) < sizeOf(path)) {
      const from = arrived(path);
      const length = (speeds[downloadSpeed(device).get()] * CHUNK_MS) / 1000;
      // Both ends of a range are inclusive. At 1,000,000 bytes per second a chunk is 100,000
      // bytes, and the first range is `bytes=0-99999`.
      const headers = { Range: `bytes=${from}-${from + length - 1}` };
      const answer = await library.request(downloadUrl, { headers });
      // Any other success could carry the whole file, and appending that would corrupt the partial
      // one.
      if (answer.status !== 206) throw new Error('下载失败，请稍后重试');
      const chunk = await answer.arrayBuffer();
      // The task may have been deleted during the request; writing now would bring its file back.
      if (!isWanted()) return;
      // The total follows the slash: `bytes 0-99999/5000000` gives 5000000.
      const size = Number(answer.headers.get('content-range')?.split('/')[1]);
      if (size !== sizeOf(path)) sizes.set({ ...sizes.get(), [path]: size });
      files.set(path, new File([files.get(path) ?? '', chunk], path));
      send('onProgress', 'Start', task);
      await new Promise((next) => setTimeout(next, CHUNK_MS));
    }
    if (isWanted()) send('onCompletion', 'Complete', task, { mediaInfo: { vid: task.vid, savePath: path } });
  }

  function runQueue() {
    for (const [path, entry] of [...queue].slice(0, MAX_RUNNING)) {
      if (entry.isRunning) continue;
      entry.isRunning = true;
      // Compares the entry, not just the path. A task that is stopped and started again gets a new
      // entry, so the old transfer still ends.
      const isWanted = () => queue.get(path) === entry;
      transfer(entry.task, isWanted)
        .catch((failure: Error) => {
          const isRefusal = failure instanceof PlayerError && failure.code === AUTH_REFUSED;
          const msg = failure.message;
          if (isWanted()) send(isRefusal ? 'onAuthFetchError' : 'onError', 'Error', entry.task, { msg });
        })
        .finally(() => {
          // An outdated transfer must not remove the entry that replaced its own.
          if (isWanted()) queue.delete(path);
          runQueue();
        });
    }
  }

  return {
    initConfigure() {},
    startDownloadTasks(tasks) {
      for (const task of tasks) {
        if (queue.has(pathOf(task))) continue;
        queue.set(pathOf(task), { task, isRunning: false });
        send('onPrepare', 'Prepare', task);
      }
      runQueue();
    },
    stopDownloadTasks(tasks) {
      // `delete` returns true only for a queued task, so others send no event. The partial file
      // stays for resuming.
      for (const task of tasks) if (queue.delete(pathOf(task))) send('onStop', 'Stop', task);
      runQueue();
    },
    deleteDownloadTasks(tasks) {
      for (const task of tasks) {
        queue.delete(pathOf(task));
        files.delete(pathOf(task));
      }
      runQueue();
    },
    // Running transfers find their entries gone and end without events.
    stopAllTask: () => queue.clear(),
    getFSInfo: async () => ({
      freeSpace: [...files.values()].reduce((free, { size }) => free - size, FREE_BYTES),
    }),
  };
}
