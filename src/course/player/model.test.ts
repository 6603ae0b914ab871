import { afterEach, expect, test, vi } from 'vitest';
import { itemNamed } from '../../../server/catalogue';
import { progressOf } from '../../../server/courses/lessons';
import { seededCourses } from '../../../server/courses/seeds';
import { startBackEnd } from '../../../test/back-end';
import { eventually } from '../../../test/eventually';
import { ask } from '../../../test/stand-in';
import { userModel } from '../../accounts/model';
import type { ApiError } from '../../app/hub';
import { commonModel } from '../../app/common/model';
import { createShopStore } from '../../app/store/store';
import { DeviceEventEmitter, NativeModules, sendNativeEvent } from '../../platform/browser/modules';
import type { LessonSource } from '../../platform/contracts';
import { getPlayAuth } from '../services';
import { lessonPlayModel } from './model';
import { forgetPlaces, placeOf } from './places';
import { tracker } from './tracker';

const backEnd = startBackEnd();
const trialCourse = itemNamed('唐诗里的长安').id;
const lesson = (itemId: number, number: number) => itemId * 1000 + number;

afterEach(() => {
  forgetPlaces();
  delete NativeModules.MusicManager;
  for (const event of ['onMusicProgress', 'onMusicCompletion']) DeviceEventEmitter.removeAllListeners(event);
});

async function learner() {
  const player: { source?: LessonSource } = {};
  NativeModules.MusicManager = {
    setSource: (source: LessonSource) => (player.source = source),
    releaseMusicSource: () => delete player.source,
  };
  const router = { index: 0, routes: [] as { routeName: string; params: object }[] };
  const { dispatch, getState, register } = createShopStore({
    extra: { router: () => router },
    onError: () => {},
  });
  register([commonModel, userModel, lessonPlayModel]);
  await dispatch({
    type: 'user/checkPwdUpdate',
    payload: { user: { loginBy: '13800138000', password: 'Dushu#2026' } },
  });
  return {
    player,
    dispatch,
    state: () => getState().lessonPlay,
    open(itemId: number, number?: number) {
      router.routes = [{ routeName: 'LessonAudioPlay', params: { itemId: String(itemId) } }];
      const payload = { itemId, lessonId: number && lesson(itemId, number) };
      return dispatch({ type: 'lessonPlay/query', payload });
    },
    leave: () => void (router.routes = [{ routeName: 'Checkout', params: {} }]),
    tick: (seconds: number, sourceId = player.source?.sourceId) =>
      sendNativeEvent('onMusicProgress', {
        currentPosition: seconds * 1000,
        bufferingPosition: 0,
        totalPosition: 160_000,
        isPlaying: true,
        sourceId,
      }),
  };
}

test.each([
  ['where it was left', seededCourses.audio, undefined, 3, 48_000],
  ['a finished lesson anew', seededCourses.audio, 2, 2, 0],
  ['the first lesson for one that it lacks', seededCourses.audio, 99, 1, 0],
  ['a free lesson before its start', seededCourses.notBegun, 2, 2, 0],
])('a course opens %s', async (_, itemId, asked, number, seekTo) => {
  const { open, player } = await learner();
  await open(itemId, asked);
  expect(player.source).toMatchObject({ sourceId: lesson(itemId, number), seekTo, autoPlay: false });
});

test.each([trialCourse, seededCourses.notBegun])(
  'a locked lesson of course %i is refused by app and server, and the course before it is gone',
  async (itemId) => {
    const { open, player, state } = await learner();
    await open(seededCourses.audio);
    await open(itemId, 3);
    expect([state().course?.itemId, state().playing, player.source]).toEqual([itemId, undefined, undefined]);
    await expect(getPlayAuth(`v${lesson(itemId, 3)}`)).rejects.toMatchObject({ status: 403 });
  },
);

test('a lesson that begins after the login has expired asks for it on its own screen only', async () => {
  const { open, leave, dispatch } = await learner();
  await open(seededCourses.audio);
  await ask('/api/user/logout', {});
  const payload = { videoId: `v${lesson(seededCourses.audio, 3)}` };
  const refused = () =>
    dispatch({ type: 'lessonPlay/authorise', payload }).catch(({ status, notice }: ApiError) => [
      status,
      notice,
    ]);
  expect(await refused()).toEqual([401, undefined]);
  leave();
  expect(await refused()).toEqual([401, '请登录']);
});

test('the server keeps no progress of a course that is only tried', async () => {
  await learner();
  const progress = { lessonId: lesson(trialCourse, 1), viewAt: 3 };
  await expect(ask('/api/knowledge/lesson/history/update', progress)).rejects.toThrow('请先购买');
});

test('progress is posted for its own lesson, also after a seek back', async () => {
  const { open, tick, state, dispatch, player } = await learner();
  await open(seededCourses.audio);
  const posted = (viewAt: number) =>
    eventually(() =>
      expect(progressOf('user:1001')[0]).toEqual({ lessonId: lesson(seededCourses.audio, 3), viewAt }),
    );
  for (const seconds of [100, 103]) tick(seconds);
  await posted(103);

  for (const seconds of [104, 10, 13]) tick(seconds);
  await posted(13);
  tick(150, lesson(seededCourses.audio, 2));
  expect(state().positions.currentPosition).toBe(13_000);

  // An unfinished lesson resumes at its position; a finished one that was selected but not played stays
  // finished.
  for (const number of [2, 3])
    await dispatch({
      type: 'lessonPlay/setPlaying',
      payload: { lessonId: lesson(seededCourses.audio, number) },
    });
  expect([player.source?.seekTo, state().playList[1]?.lastViewAt]).toEqual([13_000, 160]);
});

test('a trial lesson keeps its place, and a closed player stays closed on a return', async () => {
  const { open, tick, dispatch, player, state } = await learner();
  await open(trialCourse, 1);
  tick(30);
  await open(seededCourses.audio);
  await open(trialCourse, 1);
  expect(player.source?.seekTo).toBe(30_000);

  tick(50);
  const comeBack = () =>
    dispatch({ type: 'lessonPlay/query', payload: { itemId: trialCourse, isReturn: true } });
  await comeBack();
  expect([state().positions.currentPosition, state().playList[0]?.lastViewAt]).toEqual([50_000, 50]);
  await dispatch({ type: 'lessonPlay/closeAudio' });
  await comeBack();
  expect([player.source, state().playing]).toEqual([undefined, undefined]);
  await dispatch({ type: 'lessonPlay/setPlaying', payload: { lessonId: lesson(trialCourse, 1) } });
  expect(player.source?.seekTo).toBe(50_000);
});

test('a place that the server has not accepted is kept, and handed over later', async () => {
  const { open, tick, player } = await learner();
  await open(seededCourses.audio);
  backEnd.beforeResponse = (path) =>
    path.includes('history/update') ? Promise.reject(new TypeError('no network')) : undefined;
  for (const seconds of [100, 103]) tick(seconds);
  await open(trialCourse, 1);
  await open(seededCourses.audio, 3);
  expect(player.source?.seekTo).toBe(103_000);
  expect(placeOf(lesson(seededCourses.audio, 3))).toMatchObject({ viewAt: 103 });

  backEnd.beforeResponse = () => {};
  await open(trialCourse, 1);
  await open(seededCourses.audio, 3);
  await eventually(() => expect(placeOf(lesson(seededCourses.audio, 3))?.serverViewAt).toBe(103));
  expect(player.source?.seekTo).toBe(103_000);
});

test('a course that comes after its player was closed takes nothing from what plays', async () => {
  const { open, leave, player } = await learner();
  await open(seededCourses.audio);
  const { source } = player;
  for (const answer of [() => {}, () => Promise.reject(new TypeError('no network'))]) {
    backEnd.beforeResponse = answer;
    const opening = open(trialCourse).catch(() => {});
    leave();
    await opening;
    expect(player.source).toBe(source);
  }
});

test('the learning time is what was heard, without what a seek skips', async () => {
  const { open, tick } = await learner();
  const counted = vi.spyOn(tracker, 'trackReadDuration');
  await open(seededCourses.audio);
  const now = Date.now();
  vi.useFakeTimers({ toFake: ['Date'] });
  for (let second = 0; second <= 60; second++) {
    vi.setSystemTime(now + second * 1000);
    tick(second < 30 ? second : second + 40);
  }
  vi.useRealTimers();
  const seconds = counted.mock.calls.reduce((sum, [, heard]) => sum + heard, 0);
  expect(seconds).toBeCloseTo(60, -1);
});

test('"收藏" keeps a course that is a favourite already, while that is still unknown', async () => {
  const { open, dispatch, state } = await learner();
  const favourite = { targetId: seededCourses.audio, targetType: 5 };
  await ask('/api/item/favorites/quiran', favourite);
  let release = () => {};
  const held = new Promise<void>((go) => (release = go));
  backEnd.beforeResponse = (path) => (path.includes('quiran/check') ? held : undefined);
  await open(seededCourses.audio);
  const toggled = dispatch({ type: 'lessonPlay/collectToggle' });
  release();
  await toggled;
  expect(state().isCollected).toBe(true);
  await dispatch({ type: 'lessonPlay/collectToggle' });
  expect(state().isCollected).toBe(false);
});

test('a failed load stops another course, but not the one that was only looked at again', async () => {
  const { open, player, state } = await learner();
  await open(seededCourses.audio);
  backEnd.beforeResponse = () => Promise.reject(new TypeError('no network'));
  await open(seededCourses.audio).catch(() => {});
  expect(player.source).toBeDefined();
  await open(trialCourse).catch(() => {});
  expect([player.source, state().course]).toEqual([undefined, undefined]);
});

test('a video course and the logout each stop the sound; a video screen clears only its own course', async () => {
  const { open, player, dispatch, state } = await learner();
  await open(seededCourses.audio);
  await open(seededCourses.video);
  expect([player.source, state().floatAudioVisible]).toEqual([undefined, false]);
  await open(seededCourses.audio);
  await dispatch({ type: 'lessonPlay/clear', payload: { itemId: seededCourses.video } });
  expect(player.source).toBeDefined();
  dispatch({ type: 'user/resetDataAfterLogout', payload: {} });
  expect([player.source, state().course]).toEqual([undefined, undefined]);
});
