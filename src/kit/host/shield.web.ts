let isUp = false;

/** Whether taps are ignored. */
export const isShielded = () => isUp;
/** Takes the controls out of the browser's hit test (`page-css.ts`), so that a tap has no target. */
export const setShield = (up: boolean) => {
  isUp = up;
  globalThis.document?.documentElement.toggleAttribute('data-shielded', up);
};
