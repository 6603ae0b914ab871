/** Browsers shift the whole page up for the keyboard. This undoes it, for a form that makes room by itself. */
export const undoPagePan = () => {
  if (window.visualViewport?.offsetTop) window.scrollTo(0, 0);
};
