/*
 * Lists a course's lessons in pages, tells whether the caller owns the course, and adds free
 * courses to a signed-in user's list. Lessons are computed from the item rather than stored.
 * Joining changes the same owned list that the play information reads.
 */
import { dice, findItem, type Item } from '../catalogue';
import { Refusal } from '../core/answer';
import { defineRoutes } from '../core/router';
import { owned } from '../core/state';
import { pageOf } from '../core/page';

/** What a user owns and can't buy again: bought ebooks and courses, and joined free courses. */
export const ownedItems = owned('owned items', (): number[] => []);

/**
 * Lesson 3 of item 501 gets the id 501003.
 */
const lessonOf = (item: Item, number: number) => ({
  id: item.id * 1000 + number,
  itemId: item.id,
  name: `第${number}讲`,
  duration: 360 + Math.floor(dice(item.id, `lesson ${number}`) * 900),
  fileType: item.courseType === 'audio' ? 1 : 2,
  isFree: number <= 2,
});

/**
 * An item that isn't a course is refused like an unknown one.
 */
const course = (id: unknown): Item => {
  const item = findItem(Number(id));
  if (!item?.courseType) throw new Refusal(404, '课程不存在');
  return item;
};

export const lessonRoutes = defineRoutes({
  'POST /api/knowledge/pay/lesson-paging': (call) => {
    const { itemId, pageNo, pageSize } = call.body();
    const item = course(itemId);
    const lessons = Array.from({ length: item.lessons }, (_, at) => lessonOf(item, at + 1));
    return pageOf(lessons, { pageNo, pageSize });
  },
  'GET /api/knowledge/pay/lesson-play-info': (call) => {
    const item = course(call.query.itemId);
    return { itemId: item.id, isPaid: ownedItems(call.owner).includes(item.id), playStartAt: null };
  },
  'POST /api/lesson/free/create': (call) => {
    call.needUser();
    const item = course(call.body().itemId);
    if (item.price) return false;
    // Pushing into this list is what records the course, and the check keeps a repeated request
    // from adding it twice.
    const mine = ownedItems(call.owner);
    if (!mine.includes(item.id)) mine.push(item.id);
    return true;
  },
});
