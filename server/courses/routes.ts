/*
 * Serves the course pages: lesson lists, joining free courses, the learner's own courses, saved
 * positions and the recordings themselves. Playing goes through `playable` and saving a position
 * goes through `checkMayPlay` directly, so both follow the same access rule. Ownership and
 * progress are lists changed in place, which later requests for the same owner then read.
 */
import { findItem, type Item } from '../catalogue';
import { pictureOf } from '../catalogue/listed';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { ownedItems } from '../items/owned';
import { SHOPPER } from '../stand-in/shoppers';
import { checkMayPlay, needCourse, playInfoOf, progressIn, progressOf } from './lessons';
import { downloadOf, LESSON_SECONDS, streamOf } from './media';
import { expiredCourses } from './seeds';

/**
 * Any course type other than audio is treated as video.
 */
const kindOf = (item: Item) => (item.courseType === 'audio' ? 'audio' : 'video');
const fileTypeOf = (item: Item) => (item.courseType === 'audio' ? 1 : 2);

/** The lesson of a video id, if the caller may play it. */
function playable(call: Pick<Call, 'needUser' | 'owner'>, videoId = '') {
  call.needUser();
  // Drops the leading letter: `v7003` becomes 7003. A missing id becomes 0, which the lesson check
  // refuses with a 404.
  const lessonId = Number(videoId.slice(1));
  return { lessonId, kind: kindOf(checkMayPlay(lessonId, call.owner)) } as const;
}

export const routes = defineRoutes({
  'POST /api/knowledge/pay/lesson-paging': (call) => {
    const { itemId, pageNo, pageSize } = call.body();
    const item = needCourse(itemId);
    const { lessonPlayList, lastViewLessonId } = playInfoOf(item, call.owner);
    // `watchProcess` is a fraction: 48 seconds of a 160-second lesson gives 0.3. Saved positions
    // are capped at the lesson's length, so it doesn't pass 1.
    const lessons = lessonPlayList.map(({ lessonId, name, duration, isFree, lastViewAt }) => ({
      id: lessonId,
      itemId: item.id,
      name,
      duration,
      fileType: fileTypeOf(item),
      isFree,
      watchProcess: (lastViewAt ?? 0) / duration,
      isLastView: lessonId === lastViewLessonId,
    }));
    return pageOf(lessons, { pageNo, pageSize });
  },
  'GET /api/knowledge/pay/lesson-play-info': (call) => playInfoOf(needCourse(call.query.itemId), call.owner),
  'POST /api/lesson/free/create': (call) => {
    call.needUser();
    const item = needCourse(call.body().itemId);
    // A course with a price answers false rather than an error, and nothing is added.
    if (item.price) return false;
    const mine = ownedItems(call.owner);
    // Joining twice leaves a single entry and still answers true.
    if (!mine.includes(item.id)) mine.push(item.id);
    return true;
  },

  'GET /api/knowledge/pay/my-lesson': (call) => {
    call.needUser();
    // Owned ids may belong to goods other than courses, so those are filtered out. Reversing puts
    // the latest addition first.
    const bought = ownedItems(call.owner)
      .flatMap((id) => findItem(id) ?? [])
      .filter(({ courseType }) => courseType)
      .toReversed();
    // Holds one entry per lesson, so a course can appear several times.
    const studied = progressOf(call.owner).flatMap(
      ({ lessonId }) => findItem(Math.floor(lessonId / 1000)) ?? [],
    );
    // A Set keeps the first place of each item, so courses are ordered by their latest study,
    // followed by owned ones not yet studied.
    const order = call.query.sortBy === 'studyTime' ? new Set([...studied, ...bought]) : bought;
    // Drops courses that have progress but aren't owned.
    const usable = [...order]
      .filter((item) => bought.includes(item))
      .map((item) => ({ item, status: item.status }));
    // An expired course that has been bought again is left out here, so it isn't listed twice.
    const expired =
      call.owner === SHOPPER.owner ? expiredCourses.filter(({ item }) => !bought.includes(item)) : [];
    // `progressCount` counts lessons with a saved position, whether or not they were finished.
    const data = [...usable, ...expired].map(({ item, status }) => ({
      itemId: item.id,
      name: item.name,
      coverUrl: pictureOf(item),
      fileType: fileTypeOf(item),
      status,
      progressCount: progressIn(item, call.owner).length,
      totalCount: item.lessons,
    }));
    return { data };
  },
  'POST /api/knowledge/lesson/history/update': (call) => {
    call.needUser();
    const { lessonId, viewAt } = call.body();
    const item = checkMayPlay(lessonId, call.owner);
    // `checkMayPlay` lets the free lessons through without ownership, but saving a position needs
    // it.
    if (!ownedItems(call.owner).includes(item.id)) throw new Refusal(403, '请先购买或加入学习');
    if (!Number.isInteger(viewAt) || viewAt! < 0) throw new Refusal(400, '播放进度有误');
    const progress = progressOf(call.owner);
    const others = progress.filter((one) => one.lessonId !== Number(lessonId));
    const latest = { lessonId: Number(lessonId), viewAt: Math.min(viewAt!, LESSON_SECONDS) };
    // The list is emptied and refilled in place because it is the stored one. Dropping the
    // lesson's old entry and putting the new one first keeps one entry per lesson, latest first.
    progress.splice(0, progress.length, latest, ...others);
    return true;
  },

  'GET /api/knowledge/vod/get-play-auth': (call) => {
    // The URLs carry no permission of their own; both media routes call `playable` again when they
    // are fetched.
    const { lessonId } = playable(call, call.query.videoId);
    return { playUrl: `/media/lessons/v${lessonId}`, downloadUrl: `/media/downloads/v${lessonId}` };
  },
  'GET /media/lessons/:videoId': (call) => streamOf(playable(call, call.params.videoId).kind),
  'GET /media/downloads/:videoId': (call) => {
    const { kind, lessonId } = playable(call, call.params.videoId);
    return downloadOf(kind, lessonId);
  },
});
