import { api, getChannel } from '../app/hub';
import type { ItemId } from '../base/item-types';
import type { BehaviorReport } from '../ebook/records';

/** The favourites API's type code for courses. */
const targetType = 5;

export const getLessonPlayInfo = (itemId: ItemId) =>
  api('GET /api/knowledge/pay/lesson-play-info', { query: { itemId } });

/** All of the user's courses in one page. */
export const getUserLesson = (sortBy: 'studyTime' | 'addTime') =>
  api('GET /api/knowledge/pay/my-lesson', {
    query: { pageSize: 100_000, sortBy, deviceSource: getChannel() },
  });

/** Resolves with whether the server has kept the place. A failure isn't told: the next report has a later place. */
export const syncPlayProgress = (lessonId: number, viewAt: number) =>
  api('POST /api/knowledge/lesson/history/update', { repeatable: true, body: { lessonId, viewAt } }).then(
    () => true,
    () => false,
  );

export const getPlayAuth = (videoId: string) =>
  api('GET /api/knowledge/vod/get-play-auth', { query: { videoId } });

export const collectCheck = (targetId: ItemId) =>
  api('GET /api/item/favorites/quiran/check', { query: { targetId, targetType } });

/**
 * Makes the course a favourite, or no longer one, and resolves with what it is then. The server's call only switches, so
 * it is asked first: what the screen shows may be old, or not loaded yet.
 */
export async function setCollected(targetId: ItemId, isWanted: boolean) {
  const isCollected = !!(await collectCheck(targetId));
  if (isCollected === isWanted) return isCollected;
  return api('POST /api/item/favorites/quiran', { body: { targetId, targetType } });
}

export const collectBatchDelete = (ids: readonly number[]) =>
  api('PUT /api/item/favorites/quiran/cancel/batch', { query: { ids: ids.join(','), targetType } });

export const getLessonCollected = () => api('GET /api/item/favorites/quiran', { query: { targetType } });

export const sendBehavior = (records: readonly BehaviorReport[]) =>
  api('POST /api/ebook/user-behavior/report', {
    repeatable: true,
    body: { ebookUserBehaviorRequestList: records },
  });
