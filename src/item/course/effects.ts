/*
 * Loads a course's lessons into the item state and joins free courses. Loading the first lesson
 * stores it with the total, while loading the full list goes page by page through loadPage. Both
 * ask for the start time alongside the lessons, mark the lessons with withUserState and save
 * through keep, so that they fill different fields of one course entry.
 */
import { DynamicModules, getChannel, ignoreFailure } from '../../app/hub';
import type { EffectContext, EffectsWith } from '../../app/store/model';
import { rowsOf } from '../../base/arrays';
import type { ItemId } from '../../base/item-types';
import { getLessonPlayInfo } from '../../course';
import { Toast, loadPage } from '../../kit';
import type { PageQuery } from '../../kit';
import type { ItemState } from '../records';
import * as services from '../services';
import { noLessons } from './no-lessons';
import type { CourseState, LessonEffects, LessonRecord } from './records';

/**
 * Reads the state at the moment of writing, not before a request, so that two effects running at
 * once don't undo each other's fields. A course without an entry starts from noLessons.
 */
const keep = ({ put, state }: EffectContext<ItemState>, itemId: ItemId, fields: Partial<CourseState>) => {
  const { courses } = state();
  put({ courses: { ...courses, [itemId]: { ...(courses[itemId] ?? noLessons), ...fields } } });
};

/** Adds `isPaid` and `isDownload` to each lesson. */
async function withUserState(lessons: readonly (LessonRecord | null | undefined)[], isPaid: boolean) {
  // The download manager is loaded for paid courses only; without it, isDownload is false for each
  // lesson.
  const downloads = isPaid ? await DynamicModules.loadModule('lessonDownloadManager') : undefined;
  return Promise.all(
    lessons.map(
      async (lesson) =>
        lesson && {
          ...lesson,
          isPaid,
          isDownload: !!(await downloads?.isFinished({ lessonId: lesson.id })),
        },
    ),
  );
}

async function startOf({ shop }: EffectContext<ItemState>, itemId: ItemId) {
  // Only a signed-in user has a personal start date.
  if (!shop().user.baseUser.id) return undefined;
  // A failure must not take the lessons: the player refuses one that hasn't begun anyway.
  return (await getLessonPlayInfo(itemId).catch(ignoreFailure))?.playStartAt ?? undefined;
}

export const lessonEffects: EffectsWith<ItemState, LessonEffects> = {
  async getFirstLesson({ payload: { itemId, isPaid } }, context) {
    const [page, playStartAt] = await Promise.all([
      services.getAllLessons({ itemId, pageNo: 1, pageSize: 1 }),
      startOf(context, itemId),
    ]);
    // Keeps one lesson even if more rows arrive.
    const [data] = await withUserState(rowsOf(page?.data).slice(0, 1), isPaid);
    // An empty answer is stored as { total: 0 }, which differs from the undefined of a course that
    // hasn't been loaded; the player's "no lessons" message relies on this.
    keep(context, itemId, {
      playStartAt,
      lessonTemp: data ? { total: page?.total ?? 0, data } : { total: 0 },
    });
  },

  async getAllLessons({ payload: request }, context) {
    const { itemId, isPaid = false } = request;
    const fetch = async (query: PageQuery) => {
      const [page, playStartAt] = await Promise.all([
        services.getAllLessons({ ...query, itemId }),
        startOf(context, itemId),
      ]);
      keep(context, itemId, { playStartAt });
      return { ...page, data: await withUserState(page?.data ?? [], isPaid) };
    };
    await loadPage(request, {
      fetch,
      // A function, so that the list is read from the state when it is needed, not captured when
      // the effect starts.
      read: () => (context.state().courses[itemId] ?? noLessons).lessonList,
      write: (lessonList) => keep(context, itemId, { lessonList }),
    });
  },

  async freeLessonCreate({ payload: { itemId } }, { dispatch }) {
    if (!(await services.freeLessonCreate({ itemId, deviceSource: getChannel() }))) {
      Toast.info('加入学习失败');
      return false;
    }
    // Not awaited: the caller gets true before the refreshed item arrives.
    void dispatch({ type: 'item/getFullItem', payload: { itemId } });
    return true;
  },
};
