// What the item page imports from courses. Exports no components.
export { errorMsg, offerVideoInApp } from './messages';
export { collectCheck, getLessonPlayInfo, setCollected } from './services';
