/** Nothing to undo: on phones the keyboard doesn't shift the window. */
export const undoPagePan = () => {};
