// What the item page needs of courses. Nothing here draws.
export { errorMsg, offerVideoInApp } from './messages';
export { collectAdd, collectCheck, getLessonPlayInfo } from './services';
