import type { PageLook } from './page-title-type';

/** Names the browser's page until the returned step is taken. Phones show no such name. */
export const showPageAs =
  (_look: PageLook): (() => void) =>
  () => {};
