import { isWeb } from '../platform/flags';
import { insets } from '../platform/insets';

/** The height of the phone's status bar. */
export const statusBar = insets.top;

/** The size of a screen's top bar, which extends under the status bar. */
export const topBar = { height: 44 + statusBar, paddingTop: statusBar };

/** The bottom inset for the home indicator. In browsers it is a CSS expression, not a number. */
export const safeBottom = isWeb ? ('env(safe-area-inset-bottom, 0px)' as unknown as number) : insets.bottom;
