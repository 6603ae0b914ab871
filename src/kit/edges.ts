import { isWeb } from '../platform/flags';
import { insets } from '../platform/insets';

/** The height of the phone's status bar. */
export const statusBar = insets.top;

/** Every bar at the top of a screen reaches under the status bar, and is equally high below it. */
export const topBar = { height: 44 + statusBar, paddingTop: statusBar };

/** What the home indicator takes of the lower edge. Browsers work it out themselves. */
export const safeBottom = isWeb ? ('env(safe-area-inset-bottom, 0px)' as unknown as number) : insets.bottom;
