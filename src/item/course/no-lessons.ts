import type { CourseState } from './records';

export const noLessons: CourseState = { lessonTemp: { total: 0 }, lessonList: { data: [] } };
