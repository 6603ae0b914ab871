// Where the lessons on this device were left. They also play without the server, which learns of it later.
import { safeJsonParse } from '../../app/hub';
import { placeTable } from '../../platform/database';
import { lessonDownloadManager } from '../downloads/manager';
import type { LessonPlayState, PlayLesson } from '../records';
import { syncPlayProgress } from '../services';

const idOf = (lessonId: number) => `${lessonDownloadManager.userId()}:${lessonId}`;

/** Until a lesson has been heard here, its place is the one that came with its download. */
export function placeOf(lessonId: number) {
  const kept = placeTable.get(idOf(lessonId));
  const record = kept ? undefined : lessonDownloadManager.getDataMatched({ lessonId });
  if (!record) return kept;
  const viewAt = safeJsonParse<Partial<PlayLesson>>(record.lessonInfo ?? '')?.lastViewAt ?? 0;
  return { viewAt, serverViewAt: viewAt, heardAt: undefined };
}

/** Does nothing for a lesson that isn't on this device. */
export function keepPlace(lessonId: number, place: { viewAt?: number; serverViewAt?: number }) {
  const known = placeOf(lessonId);
  if (known) placeTable.put({ ...known, heardAt: Date.now(), ...place, id: idOf(lessonId) });
}

/** Resolves with whether the server has kept the place. */
export async function sendPlace(lessonId: number, viewAt: number) {
  const isKept = await syncPlayProgress(lessonId, viewAt);
  if (isKept) keepPlace(lessonId, { serverViewAt: viewAt });
  return isKept;
}

/**
 * Compares the server's lessons with what was `heard` without it. Gives the `places` that it doesn't have yet, and those
 * that another device has reached `further` on: these hold.
 */
export function settlePlaces(lessons: readonly PlayLesson[], heard: LessonPlayState['places']) {
  const places = { ...heard };
  const further: Record<number, number> = {};
  for (const { lessonId, lastViewAt } of lessons) {
    const known = placeOf(lessonId);
    if (!known) continue;
    const here = heard[lessonId] ?? known.viewAt;
    const there = lastViewAt ?? 0;
    if (there !== known.serverViewAt && there > here) further[lessonId] = there;
    if (here === known.serverViewAt || further[lessonId]) delete places[lessonId];
    else places[lessonId] = here;
    const { heardAt } = known;
    placeTable.put({ id: idOf(lessonId), viewAt: places[lessonId] ?? there, serverViewAt: there, heardAt });
  }
  return { places, further };
}

/** The courses with places that the server doesn't have yet. */
export const unsentCourses = () =>
  new Set(
    lessonDownloadManager
      .getAllData()
      .filter(({ lessonId }) => {
        const kept = placeTable.get(idOf(lessonId));
        return kept && kept.viewAt !== kept.serverViewAt;
      })
      .map(({ itemId }) => itemId),
  );
