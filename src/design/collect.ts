import { trackEvent } from '../app/hub';

/** Tracks a click by page, block and label. */
export const collect = ([category, action, label]: readonly [page: string, block: string, label: string]) =>
  trackEvent({ category, action, label });
