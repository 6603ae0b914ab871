import { isIphoneX } from '../base/screen';
import { isWeb } from '../platform/flags';

/** What the home indicator takes of the lower edge. Browsers work it out themselves. */
export const safeBottom = isWeb
  ? ('env(safe-area-inset-bottom, 0px)' as unknown as number)
  : isIphoneX()
    ? 34
    : 0;
