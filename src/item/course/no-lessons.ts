/*
 * The state of a course before anything is loaded: an empty list, with lessonTemp undefined.
 */
import type { CourseState } from './records';

export const noLessons: CourseState = { lessonList: { data: [] } };
