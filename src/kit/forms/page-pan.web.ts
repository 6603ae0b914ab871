/** Browsers push the whole page up for the keyboard; a form that has made room itself wants it back in place. */
export const undoPagePan = () => {
  if (window.visualViewport?.offsetTop) window.scrollTo(0, 0);
};
