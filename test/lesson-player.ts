// The lesson player on a phone, for tests that mock the services.
import { act } from '@testing-library/react';
import { beforeEach, vi } from 'vitest';
import { userModel } from '../src/accounts/model';
import { commonModel } from '../src/app/common/model';
import { createShopStore } from '../src/app/store/store';
import { lessonDownloadManager as manager } from '../src/course/downloads/manager';
import { lessonPlayModel } from '../src/course/player/model';
import type { Course, CourseType, PlayLesson } from '../src/course/records';
import { getLessonPlayInfo } from '../src/course/services';
import { delay } from '../src/base/text';
import { NativeModules, sendNativeEvent } from '../src/platform/browser/modules';
import type { LessonSource } from '../src/platform/contracts';
import { placeTable } from '../src/platform/database';

/**
 * `duration` is in seconds and agrees with the 160,000 milliseconds that `playAt` reports, so
 * change them together.
 */
export const lesson: PlayLesson = {
  lessonId: 1,
  sequenceId: 1,
  name: '讲',
  duration: 160,
  lastViewAt: 5,
  videoId: 'v1',
  defaultDownloadStream: { format: 'mp4', size: 100, definition: 'SD' },
};
export const secondLesson = { ...lesson, lessonId: 2, videoId: 'v2' };
// What the store asks for at its start, and again with each network.
vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no network')));

export const setSource = vi.fn<(source: LessonSource) => void>();
export const sources = () => setSource.mock.calls.map(([{ localPath, seekTo }]) => [localPath, seekTo]);
export const seekToPosition = vi.fn<(position: number) => void>();
NativeModules.MusicManager = { setSource, seekToPosition };

const screensOf = (itemId: number) =>
  ['LessonAudioPlay', 'LessonVideoPlay'].map((routeName) => ({
    routeName,
    params: { itemId: String(itemId) },
  }));
/**
 * The store reads this object through a getter, so tests move to other screens by replacing
 * `routes` in it.
 */
export const router = { routes: screensOf(7) };
export const store = createShopStore({ extra: { router: () => router }, onError: () => {} });
store.register([commonModel, userModel, lessonPlayModel]);

// The mocks are reset last, so that calls made by the steps before don't count in the test.
// `changeNetwork` needs no `await` here, because it sends its event before its first pause.
beforeEach(() => {
  router.routes = screensOf(7);
  void changeNetwork('wifi');
  store.dispatch({ type: 'user/resetDataAfterLogout', payload: {} });
  manager.handleUserChange(1);
  vi.useRealTimers();
  vi.resetAllMocks();
});

export const deleteFiles = () => act(() => manager.deleteByLessonIds([1, 2]));

/**
 * Signs the same user in again without deleting downloads or clearing `placeTable`, as `open`
 * does.
 */
export async function restart() {
  store.dispatch({ type: 'user/resetDataAfterLogout', payload: {} });
  manager.handleUserChange(1);
  await manager.ready();
}

const playAt = (second: number, isPlaying: boolean) =>
  sendNativeEvent('onMusicProgress', {
    currentPosition: second * 1000,
    totalPosition: 160_000,
    isPlaying,
  });
/**
 * `hear(10)` reports second 7 and then second 10, both while playing.
 */
export const hear = (second: number) => [second - 3, second].forEach((at) => playAt(at, true));
/** Also moves the progress of a paused lesson. */
export const pauseAt = (second: number) => playAt(second, false);

/** Resolves also when it fails. */
export async function query(itemId: number, isReturn = false) {
  router.routes = screensOf(itemId);
  await store.dispatch({ type: 'lessonPlay/query', payload: { itemId, isReturn } }).catch(() => {});
}

/**
 * The zero delay lets work that the event has queued run before the caller goes on.
 */
export async function changeNetwork(type: 'none' | 'wifi' | 'cellular') {
  sendNativeEvent('networkStateDidChange', { type, isConnected: type !== 'none' });
  await delay(0);
}

/**
 * The test file must mock the course services, or `mockResolvedValue` fails. The manager has to be
 * ready before the old downloads are deleted. Unlike `query`, this rejects if the query fails.
 */
export async function open(type: CourseType) {
  const course: Course = { itemId: 7, type, name: '课', isPaid: true };
  await manager.ready();
  deleteFiles();
  placeTable.clear();
  vi.mocked(getLessonPlayInfo).mockResolvedValue({ ...course, lessonPlayList: [lesson] });
  await store.dispatch({ type: 'lessonPlay/query', payload: { itemId: 7 } });
  // Adds the task, then plays the native downloader's part by reporting completion. With
  // `secondLesson` the saved path is `/v2`.
  async function download(added = lesson) {
    await manager.addTasks(course, [added]);
    const infoList = [{ vid: added.videoId, status: 'Complete', savePath: `/${added.videoId}` }];
    act(() => sendNativeEvent('Event_DownLoad', { eventName: 'onCompletion', infoList }));
  }
  return { course, download };
}
