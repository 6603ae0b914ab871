import type { PageLook } from './page-title-type';

/** Sets the browser page's title and returns a function that undoes it. Does nothing on phones. */
export const showPageAs =
  (_look: PageLook): (() => void) =>
  () => {};
