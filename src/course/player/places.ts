// Where the lessons on this device were left. They also play without the server, which learns of it later.
import { safeJsonParse } from '../../app/hub';
import { placeTable, type LessonPlace } from '../../platform/database';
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
  return { itemId: record.itemId, viewAt, serverViewAt: viewAt };
}

export const heardAt = (lessonId: number) => placeTable.get(idOf(lessonId))?.heardAt ?? 0;

/** Does nothing for a lesson that isn't on this device. */
export function keepPlace(lessonId: number, viewAt: number) {
  const known = placeOf(lessonId);
  if (known && known.viewAt !== viewAt)
    placeTable.put({ ...known, id: idOf(lessonId), viewAt, heardAt: Date.now() });
}

/** Resolves with whether the server has kept the place. */
export async function sendPlace(lessonId: number, viewAt: number) {
  // Another user may have signed in when the answer comes.
  const id = idOf(lessonId);
  const isKept = await syncPlayProgress(lessonId, viewAt);
  if (isKept) placeTable.update({ id, serverViewAt: viewAt });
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
    const viewAt = places[lessonId] ?? there;
    placeTable.put({ ...known, id: idOf(lessonId), viewAt, serverViewAt: there });
  }
  return { places, further };
}

/**
 * The courses with places that the server doesn't have yet, also of lessons that were deleted since. Of these, it drops
 * the places that the server has.
 */
export function unsentCourses() {
  const onDevice = new Set(lessonDownloadManager.getAllData().map(({ lessonId }) => idOf(lessonId)));
  const own = placeTable.all().filter(({ id }) => id.startsWith(`${lessonDownloadManager.userId()}:`));
  const isSent = ({ viewAt, serverViewAt }: LessonPlace) => viewAt === serverViewAt;
  const done = own.filter((place) => isSent(place) && !onDevice.has(place.id));
  if (done.length) placeTable.remove(...done.map(({ id }) => id));
  return own.filter((place) => !isSent(place)).map(({ itemId }) => itemId);
}
