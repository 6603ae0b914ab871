import { safeJsonParse, timeOf } from '../../app/hub';
import type { ItemId } from '../../base/item-types';
import type { LessonSource } from '../../platform/contracts';
import type { DownloadRecord } from '../../platform/database';
import { playerPicture } from '../common/player-picture';
import { isFinished, lessonDownloadManager } from '../downloads/manager';
import type { Course, LessonPlayInfo, PlayLesson, PlayListEntry, Positions } from '../records';
import { placeOf } from './places';

export const isSameId = (a: ItemId | null | undefined, b: ItemId | null | undefined) =>
  a != null && String(a) === String(b);

/** Splits a play record into the course and its lessons, and fills in missing fields. */
export function splitPlayInfo({ lessonPlayList, ...course }: LessonPlayInfo) {
  const lessons = (lessonPlayList ?? []).map((lesson, index) => ({
    ...lesson,
    sequenceId: lesson.sequenceId ?? index + 1,
    name: lesson.name ?? '',
    duration: lesson.duration || 0,
  }));
  return { course: { ...course, name: course.name ?? '' }, lessons };
}

export const withPlace = <Lesson extends PlayLesson>(lesson: Lesson): Lesson => ({
  ...lesson,
  lastViewAt: placeOf(lesson.lessonId)?.viewAt ?? lesson.lastViewAt,
});

export function playListOf({ isPaid, playStartAt }: Course, lessons: readonly PlayLesson[]): PlayListEntry[] {
  const notReachTime = timeOf(playStartAt) > Date.now();
  return lessons.map((lesson, index) => ({
    ...withPlace(lesson),
    notReachTime,
    playable: !!lesson.isFree || (isPaid && !notReachTime),
    index,
    isLast: index === lessons.length - 1,
  }));
}

/** A lesson that was played to its end restarts from 0. */
export const startPositionOf = ({ duration, lastViewAt }: PlayLesson) =>
  lastViewAt && lastViewAt < duration ? lastViewAt * 1000 : 0;

export const resumePositionOf = ({ currentPosition, endPosition }: Positions) =>
  currentPosition === endPosition ? 0 : currentPosition;

/** Of the picture in the audio player's notification. */
const COVER_WIDTH = 300;

/** Built just before playing, so that it never points to a deleted file. */
export const sourceOf = (course: Course, lesson: PlayLesson, seekTo: number): LessonSource => ({
  sourceId: lesson.lessonId,
  videoId: lesson.videoId,
  localPath: lessonDownloadManager.getSavePath(lesson.videoId) ?? '',
  title: lesson.name,
  coverUrl: playerPicture(lesson.coverUrl || course.coverUrl, COVER_WIDTH),
  seekTo,
});

const heardAt = ({ lessonId }: DownloadRecord) => placeOf(lessonId)?.heardAt ?? 0;

/** Builds a one-lesson play record from a downloaded lesson: the given one, or the last that was heard. */
export function downloadedPlayInfo(itemId: ItemId, lessonId: number | undefined): LessonPlayInfo | undefined {
  const [record] = lessonDownloadManager
    .getAllData()
    .filter(
      (one) => isFinished(one) && isSameId(one.itemId, itemId) && (!lessonId || one.lessonId === lessonId),
    )
    .sort((a, b) => heardAt(b) - heardAt(a));
  if (!record) return undefined;
  const lesson: PlayLesson = {
    ...safeJsonParse<Partial<PlayLesson>>(record.lessonInfo ?? ''),
    lessonId: record.lessonId,
    sequenceId: record.sequenceId,
    name: record.lessonName,
    duration: record.duration,
    videoId: record.vid,
    isFree: false,
  };
  return {
    ...safeJsonParse<Partial<Course>>(record.itemInfo ?? ''),
    itemId: record.itemId,
    type: record.type === 'audio' ? 'audio' : 'video',
    name: record.itemName,
    isPaid: true,
    playStartAt: null,
    lastViewLessonId: record.lessonId,
    lessonPlayList: [lesson],
  };
}
