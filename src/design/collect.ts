import { trackEvent } from '../app/hub';

/** Records a click by where it was made: page, block, label. */
export const collect = ([category, action, label]: readonly [page: string, block: string, label: string]) =>
  trackEvent({ category, action, label });
