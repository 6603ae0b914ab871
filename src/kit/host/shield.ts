let isUp = false;

/** Whether taps are ignored. The controls ask; drags and the focus aren't affected. */
export const isShielded = () => isUp;
export const setShield = (up: boolean) => {
  isUp = up;
};
