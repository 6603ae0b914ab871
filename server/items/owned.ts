import { seededCourses } from '../courses/seeds';
import { seededList } from '../stand-in/shoppers';

/** What a user owns and can't buy again: bought ebooks and courses, and joined free courses. */
export const ownedItems = seededList('owned items', (): number[] => Object.values(seededCourses));
